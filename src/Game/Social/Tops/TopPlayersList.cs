namespace Game;

/// <summary>A leaderboard of players, best first. Set <see cref="myPlace"/> before <see cref="list"/>.</summary>
public class TopPlayersList : TopList<UsersListTr>
{
    /// <summary>A rank below the end of any list.</summary>
    private const int UnlistedRank = 1001;

    private UserListData? unlistedPlayer;

    /// <summary>
    /// The player's score (not the rank), which the pinned row shows if the player isn't listed. Below 0 there is no such row.
    /// </summary>
    public int myPlace
    {
        set
        {
            unlistedPlayer = null;
            myRowPanel?.Active = false;
            if (value < 0)
                return;

            var profile = AppData.profileData.profile;
            var clan = AppData.profileData.clan;
            unlistedPlayer = new()
            {
                id = profile.id,
                nick = profile.nick,
                level = profile.level,
                country = profile.country,
                clan_name = clan.name,
                clan_icon = clan.icon,
                value = value,
            };
            showMyPlace(unlistedPlayer, UnlistedRank);
        }
    }

    public List<UserListData> list
    {
        get;
        set
        {
            field = value;
            updatePlayersList();
        }
    } = [];

    public void showMyPlace(UserListData userData, int rank) => ShowPinnedRow(row =>
    {
        row.userData = userData;
        row.place = rank > list.Count ? JsonLocalization.Localize("Popup.Tops.Label_max_plus", list.Count) : rank.ToString();
    });

    private void updatePlayersList()
    {
        for (var i = 0; i < list.Count; i++)
        {
            list[i].idx = i + 1;
            if (list[i].clan.Length > 0)
                list[i].clan_name = list[i].clan;
        }
        // The row says "100+" for a list of 100, so it is drawn again with the new list.
        if (unlistedPlayer != null)
            showMyPlace(unlistedPlayer, UnlistedRank);
        var ownIndex = list.FindIndex(static user => user.id == AppData.myId);
        ShowRows(list.Count, ownIndex, (row, index) => row.userData = list[index]);
    }
}
