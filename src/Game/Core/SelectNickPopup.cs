using Engine;
using Game.Ui;

namespace Game.Core;

/// <summary>Asks a new player for his name. There is no way past it.</summary>
public class SelectNickPopup : Popup
{
    /// <summary>What the server calls who hasn't chosen yet.</summary>
    private const string NoNick = "Gorvin Hero";

    public NickInput nickInput = null!;

    public override void OnLoad()
    {
        Announce(PopupStates.Show, isScreen: false);
        if (nickInput.field.Text == NoNick) nickInput.field.Text = "";
        CompleteLoad();
    }

    public void Confirm() => nickInput.changeNick();

    public override void closePopup(Node? sender = null)
    {
        Close();
        Announce(PopupStates.Close, isScreen: false);
    }
}
