namespace Game;

/// <summary>A clan in a list.</summary>
public class ClansListLi : Button
{
    public ClanIcon? clanIcon;
    public Image? flagImage;
    public Label? placeText;
    public Label? levelText;
    public Label? nameText;
    public Label? usersText;
    public Label? powerText;
    public Label? winsText;

    private ClanData _data = new();

    public ClansListLi() => Sound = "Click_Item";

    public ClanData data
    {
        get => _data;
        set
        {
            _data = value;
            clanIcon?.iconData = value.icon;
            Misc.setFlag(flagImage, value.region);
            placeText?.Text = value.idx.ToString();
            levelText?.Text = value.level.ToString();
            nameText?.Text = value.name;
            usersText?.Text = $"{value.users} / {value.maxUsers}";
            powerText?.Text = value.power.ToString();
            winsText?.Text = value.bwins.ToString();
        }
    }

    /// <summary>What a tap does.</summary>
    public Action? onClickAction { get; set; }

    protected override void OnCreate() => Click.Add(() => onClickAction?.Invoke());
}
