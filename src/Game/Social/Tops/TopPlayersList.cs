namespace Game;

/// <summary>A leaderboard of players, best first.</summary>
public class TopPlayersList : TopList<UsersListTr>
{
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
        var ownIndex = list.FindIndex(static user => user.id == AppData.myId);
        ShowRows(list.Count, ownIndex, (row, index) => row.userData = list[index]);
        if (myPlace < 0 || ownIndex >= maxRowsInScreen)
            return;

        var profile = AppData.profileData.profile;
        var clan = AppData.profileData.clan;
        var own = new UserListData
        {
            id = profile.id,
            nick = profile.nick,
            level = profile.level,
            country = profile.country,
            clan_name = clan.name,
            clan_icon = clan.icon,
            value = myPlace,
        };
        showMyPlace(own, list.Count + 1);
    }
}
