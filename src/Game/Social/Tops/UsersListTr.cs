namespace Game;

/// <summary>A player in a leaderboard. A tap shows the player's hero.</summary>
public class UsersListTr : RankRow
{
    public Node? onlineSign;
    public PlayerNamePanel? namePanel;
    public Label? powerText;

    /// <summary>The score.</summary>
    public Label? valueText;

    public UserListData userData
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = new();

    public int idx
    {
        get => userData.idx;
        set
        {
            userData.idx = value;
            place = value.ToString();
        }
    }

    public void showProfile() => Misc.showProfile(userData.id);

    protected virtual void Show()
    {
        idx = userData.idx;
        onlineSign?.Active = userData.online is [1, ..];
        namePanel?.userListData = userData;
        powerText?.Text = Amount(userData.power);
        valueText?.Text = Amount(userData.value);
    }

    /// <summary>Returns "" for values below 0, which stand for none.</summary>
    private static string Amount(int amount) => amount >= 0 ? Misc.AmountText(amount) : "";
}
