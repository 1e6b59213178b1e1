using Engine.Art;

namespace Game;

/// <summary>A clan in a leaderboard: its row with its place. A tap tells about the clan.</summary>
public class ClanListTr : Component
{
    public Label? placeText;
    public ClansListLi clansListLi = null!;

    /// <summary>What the list is about.</summary>
    public Image? topIcon;

    /// <summary>Each for one of the best, the first for the first.</summary>
    public Node[] colorFrames = [];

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

    /// <summary>A text in place of the number, for who isn't among those listed.</summary>
    public string place
    {
        set
        {
            placeText?.Text = value;
            _ = int.TryParse(value, out var number);
            for (var i = 0; i < colorFrames.Length; i++) colorFrames[i].Active = i == number - 1;
        }
    }

    /// <summary>A picture of the leaderboards.</summary>
    public string topIconName
    {
        set
        {
            var name = "sprites/Popups/TopDaily/ico_list/" + value;
            if (value.Length > 0 && Assets.Has(name)) topIcon?.Sprite = Assets.Sprite(name);
        }
    }

    protected override void OnCreate() => clansListLi.onClickAction = () =>
    {
        SoundManager.Instance?.Play("Click_Btn");
        PopupManager.Instance.Open(PopupType.ENEMY_CLAN_INFO, new EnemyClanInfoOpenData { idClan = clanData.id });
    };
}
