namespace Game;

/// <summary>A clan's row in a leaderboard. A tap opens the clan's screen.</summary>
public class ClanListTr : RankRow
{
    public ClansListLi clansListLi = null!;

    private ClanData _clanData = new();

    public ClanData clanData
    {
        get => _clanData;
        set
        {
            clansListLi.data = _clanData = value;
            idx = value.idx;
        }
    }

    public int idx
    {
        get => clanData.idx;
        set
        {
            clanData.idx = value;
            place = value.ToString();
        }
    }

    protected override void OnCreate() => clansListLi.onClickAction = () =>
    {
        SoundManager.Instance?.Play("Click_Btn");
        PopupManager.Instance.Open(PopupType.ENEMY_CLAN_INFO, new EnemyClanInfoOpenData { idClan = clanData.id });
    };
}
