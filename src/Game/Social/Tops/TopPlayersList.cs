namespace Game;

/// <summary>
/// Players in a leaderboard, the best first. Whoever shows one sets <see cref="myPlace"/> before <see cref="list"/>.
/// </summary>
public class TopPlayersList : TopList<UsersListTr>
{
    private const int Beyond = 1001;

    private UserListData? unlisted;
    private List<UserListData> _list = [];

    /// <summary>The player's own score, for when he isn't on the list; below 0 for none.</summary>
    public int myPlace
    {
        set
        {
            unlisted = null;
            myRowPanel?.Active = false;
            if (value < 0) return;
            var (profile, clan) = (AppData.profileData.profile, AppData.profileData.clan);
            unlisted = new()
            {
                id = profile.id,
                nick = profile.nick,
                level = profile.level,
                country = profile.country,
                clan_name = clan.name,
                clan_icon = clan.icon,
                value = value,
            };
            showMyPlace(unlisted, Beyond);
        }
    }

    public List<UserListData> list
    {
        get => _list;
        set
        {
            _list = value;
            updatePlayersList();
        }
    }

    public void showMyPlace(UserListData userData, int place) => Pin(row =>
    {
        row.userData = userData;
        row.place = place > list.Count ? JsonLocalization.Localize("Popup.Tops.Label_max_plus", list.Count) : place.ToString();
    });

    private void updatePlayersList()
    {
        for (var i = 0; i < list.Count; i++)
        {
            list[i].idx = i + 1;
            if (list[i].clan.Length > 0) list[i].clan_name = list[i].clan;
        }
        // How long the list is, only it can tell.
        if (unlisted != null) showMyPlace(unlisted, Beyond);
        Draw(list.Count, list.FindIndex(static user => user.id == AppData.myId), (row, index) => row.userData = list[index]);
    }
}
