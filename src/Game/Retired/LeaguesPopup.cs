namespace Game;

/// <summary>The ladder of the older tournament's leagues: a panel that a screen may hold.</summary>
public class LeaguesPopup : Component
{
    private int _league = 1;

    public Scroll scroll = null!;
    public Node cards = null!;

    /// <summary>As wide as the panel.</summary>
    public Template card = null!;

    private static List<SettingsTournamentItem> Leagues => AppSettings.tournament.items;

    /// <summary>The player's.</summary>
    public int league
    {
        get => _league;
        set
        {
            _league = value;
            Show();
        }
    }

    public void close()
    {
        Announce(PopupStates.Close);
        Node.Destroy();
    }

    protected override void OnStart() => Announce(PopupStates.Show);

    private void Announce(PopupStates state) => EventManager.TriggerEvent("onPopupOpen", new PopupEventParam { state = state, popup = Node });

    private void Show()
    {
        cards.DestroyChildren();
        Node? own = null;
        for (var place = 0; place < Leagues.Count; place++)
        {
            var (row, shown) = (Leagues[place], card.Create<LeagueCard>(cards)!);
            shown.Node.Name = $"League_{row.league}";
            // What one gets on the way in is the prize of the league below.
            shown.Show(row.league, league, Leagues[Math.Max(0, place - 1)], isLast: place == Leagues.Count - 1);
            if (row.league == league) own = shown.Node;
        }
        if (own != null) Run(steps => Misc.scrollToItem(steps, scroll, own, setimmediately: true));
    }
}

/// <summary>A league of the ladder: one that the player has left behind, his own, or one to come with its awards.</summary>
public class LeagueCard : Component
{
    public Label title = null!;
    public Image leagueImage = null!;
    public Label divisionText = null!;

    /// <summary>Points to the next one.</summary>
    public Node arrow = null!;

    public Node currentMark = null!;
    public Node completeMark = null!;
    public LeagueAwards awards = null!;

    public void Show(int league, int own, SettingsTournamentItem prize, bool isLast)
    {
        title.Text = JsonLocalization.Localize($"Tournament.League_{league}");
        LeagueAwards.ShowBadge(leagueImage, divisionText, league);
        arrow.Active = !isLast;
        (currentMark.Active, completeMark.Active, awards.Node.Active) = (league == own, own > league, league > own);
        awards.Show(prize.jump_coins, prize.jump_gorvinium, prize.jump_chest);
    }
}
