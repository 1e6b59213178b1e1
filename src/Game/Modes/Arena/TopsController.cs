namespace Game;

/// <summary>A leaderboard with the player's own row. It covers the screen that it belongs to.</summary>
public class TopsController : Component
{
    public LongGrid list = null!;

    /// <summary>
    /// The player's own row, as he may not be among the listed players. Hidden if the answer has no value for him.
    /// </summary>
    public TopRow ownRow = null!;

    public void Init(string dataBuffer)
    {
        var data = Json.Read<TopsData>(dataBuffer) ?? new();
        list.SetItems(data.list.Count, (row, index) => row.Get<TopRow>()!.Show(data.list[index], rank: index + 1));

        var profile = AppData.profileData.profile;
        var own = new TopPlayerItem
        {
            id = AppData.myId,
            nick = profile.nick,
            country = profile.country,
            level = profile.level,
            value = data.my_value,
        };
        var ownRank = data.tops.Find(top => top.key == data.current_top)?.place ?? 0;
        ownRow.Node.Active = data.my_value >= 0;
        ownRow.Show(own, ownRank);
    }

    public void Close() => Node.Destroy();
}

/// <summary>A player's row in a leaderboard. A tap shows the hero.</summary>
public class TopRow : Component
{
    private int id;

    public Label placeText = null!;
    public Label levelText = null!;
    public Image flag = null!;
    public Label nameText = null!;
    public Label valueText = null!;
    public Node ownMark = null!;

    public void Show(TopPlayerItem player, int rank)
    {
        id = player.id;
        placeText.Text = $"{rank}";
        levelText.Text = $"{player.level}";
        nameText.Text = player.nick;
        valueText.Text = Misc.AmountText(player.value);
        Misc.setFlag(flag, player.country);
        ownMark.Active = id == AppData.myId;
    }

    public void showProfile() => Misc.showProfile(id);
}
