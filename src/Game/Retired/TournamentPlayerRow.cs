namespace Game;

/// <summary>A player in a group of the older tournament.</summary>
public class TournamentPlayerRow : Component
{
    private Action<int>? attackAction;
    private Action<int>? profileAction;

    public Label placeText = null!;
    public Label nickText = null!;
    public Label medalsText = null!;
    public Image flagImage = null!;
    public Node medalImage = null!;
    public Node attackButton = null!;

    public TournamentDataItem? data { get; private set; }

    /// <summary>True if the player can still be attacked.</summary>
    public bool can_play
    {
        get => data is { can_play: true };
        set
        {
            data?.can_play = value;
            attackButton.Active = value;
        }
    }

    public void Init(int rank, TournamentDataItem player, Action<int>? attack, Action<int>? profile)
    {
        data = player;
        attackAction = attack;
        profileAction = profile;
        placeText.Text = rank.ToString();
        nickText.Text = player.nick;
        medalsText.Text = player.wins.ToString();
        Misc.setFlag(flagImage, player.country);
        medalImage.Active = attackButton.Active = player.can_play;
    }

    public void attack() => attackAction?.Invoke(data?.id ?? 0);

    public void showProfile() => profileAction?.Invoke(data?.id ?? 0);
}
