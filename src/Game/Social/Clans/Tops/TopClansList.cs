namespace Game;

/// <summary>A leaderboard of clans, best first.</summary>
public class TopClansList : TopList<ClanListTr>
{
    /// <summary>Below 0 hides the pinned row until <see cref="list"/> is set; other values do nothing.</summary>
    public int myPlace
    {
        set
        {
            if (value < 0)
                myRowPanel?.Active = false;
        }
    }

    public List<ClanData> list
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < value.Count; i++)
                value[i].idx = i + 1;
            var ownIndex = value.FindIndex(static clan => clan.id == AppData.profileData.clan.id);
            ShowRows(value.Count, ownIndex, (row, index) => row.clanData = list[index]);
        }
    } = [];
}
