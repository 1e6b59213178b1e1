namespace Game;

/// <summary>Where the player writes his name. What is too short is refused here, all else by the server.</summary>
public class NickInput : Component
{
    private const int ShortestNick = 3;

    public InputField field = null!;

    /// <summary>The server has taken the new name.</summary>
    public Signal Accepted { get; } = new();

    public void changeNick()
    {
        var nick = new Dictionary<string, string> { ["nick"] = field.Text };
        if (field.Text.Length < ShortestNick) HintsController.Instance?.show(JsonLocalization.Localize("Err.Wrong_nick"));
        else NetworkController.Instance?.doRequest("nickChange", "main/change_nick", nick, sendData: nick);
    }

    protected override void OnCreate()
    {
        field.Limit = Const.NICK_MAX_LENGTH;
        field.Filter = Misc.OnValidateInput;
        field.Text = AppData.profileData.profile.nick;
        field.Submitted.Add(_ => changeNick());
        this.ListenToAnswer("nickChange", _ =>
        {
            HintsController.Instance?.show(JsonLocalization.Localize("Popup.Settings.Hint_nick_changed"));
            Accepted.Invoke();
        });
    }
}
