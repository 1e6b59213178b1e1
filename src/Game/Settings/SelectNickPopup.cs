namespace Game;

/// <summary>A step of the guide: asks a new player for his name. There is no way past it.</summary>
public class SelectNickPopup : Popup
{
    /// <summary>What the server calls who hasn't chosen yet.</summary>
    private const string NoNick = "Gorvin Hero";

    public NickInput nickInput = null!;

    public override void OnLoad()
    {
        if (nickInput.field.Text == NoNick) nickInput.field.Text = "";
        CompleteLoad();
    }

    /// <summary>Whoever has a keyboard just types.</summary>
    public override void OnShow() => nickInput.field.TakeFocus();

    public void Confirm() => nickInput.changeNick();

    public void Accept()
    {
        GuideController.Instance?.setGuideDone();
        closePopup();
    }

    /// <summary>The guide goes on when it hears that this screen has closed.</summary>
    public override void closePopup(Node? sender = null)
    {
        Close();
        Announce(PopupStates.Close);
    }
}
