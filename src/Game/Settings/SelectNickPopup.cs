namespace Game;

/// <summary>
/// A step of the guide that asks a new player for a name. He can close it and keep the usual one, as small children can't write.
/// </summary>
public class SelectNickPopup : Popup
{
    public NickInput nickInput = null!;

    public override void OnLoad()
    {
        if (nickInput.field.Text == Const.DEFAULT_NICK)
            nickInput.field.Text = "";
        CompleteLoad();
    }

    /// <summary>Moves the focus to the input field, so that the player can type at once.</summary>
    public override void OnShow() => nickInput.field.TakeFocus();

    public void Confirm() => nickInput.changeNick();

    public void Accept()
    {
        GuideController.Instance?.setGuideDone();
        closePopup();
    }

    /// <summary>Announces it after closing: the guide then opens its next step.</summary>
    public override void closePopup(Node? sender = null)
    {
        Close();
        Announce(PopupStates.Close);
    }
}
