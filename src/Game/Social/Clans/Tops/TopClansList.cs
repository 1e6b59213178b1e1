namespace Game;

/// <summary>A leaderboard of clans, best first.</summary>
public class TopClansList : TopList<ClanListTr>
{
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
