namespace Game;

/// <summary>All leagues of the arena in a row, each with its rewards. It covers the arena's screen.</summary>
public class ArenaLeagues : Component
{
    public Scroller scroller = null!;
    public Template leagueCard = null!;

    public void Show(ArenaData data)
    {
        var settings = AppSettings.arena;
        for (var league = settings.min_league; league <= settings.max_league; league++)
        {
            if (leagueCard.Create<ArenaLeagueCard>(scroller.scrollContainer.Content!) is not { } card)
                return;
            card.Show(league, data);
            if (league == data.league)
                scroller.scrollToCurrent(card.Node, setImmediately: true);
        }
    }

    public void Close() => Node.Destroy();
}

/// <summary>One league: already passed, current or still locked.</summary>
public class ArenaLeagueCard : Component
{
    private ArenaCfgData leagueSettings = new();

    public Label titleText = null!;
    public LeagueSign sign = null!;
    public Node currentMark = null!;
    public Node lockMark = null!;
    public Node completeMark = null!;
    public Node shade = null!;
    public Node cupsBar = null!;
    public Label cupsText = null!;
    public Image chestImage = null!;
    public Node awards = null!;
    public Template award = null!;

    public void Show(int league, ArenaData data)
    {
        leagueSettings = Misc.arenaLeagueVars_(AppSettings.arena, league, titan_repeat: false);
        Node.Name = "League_" + league;
        titleText.Text = JsonLocalization.Localize("Arena.League_" + league);
        sign.Show(league);
        currentMark.Active = league == data.league;
        lockMark.Active = league > data.league;
        completeMark.Active = shade.Active = league < data.league;
        cupsText.Text = leagueSettings.jump_cups.ToString();
        if (league == data.league)
            Misc.setProgress(cupsBar, data.cups, data.cups_limit);
        else
            Misc.setProgress(cupsBar, 0, 0, league < data.league ? 1 : 0);
        cupsBar.Child<Label>("Text")?.Node.Active = league == data.league;
        chestImage.Sprite = Misc.GetChestSprite("arena_" + leagueSettings.name);
        if (league < data.league || league >= AppSettings.arena.max_league)
            return;
        AddAward("Coins", leagueSettings.jump_coins);
        AddAward("Tal_pts", leagueSettings.jump_tal_pts);
        AddAward("Gorvinium", leagueSettings.jump_gorvinium);
    }

    public void showChestInfo() => PopupManager.Instance.Open(PopupType.CHEST_INFO, new ChestInfoOpenData { chestType = "arena_" + leagueSettings.name });

    private void AddAward(string kind, int amount)
    {
        if (amount <= 0 || award.Create<ValuePad>(awards) is not { } pad)
            return;
        (pad.resourceType, pad.value) = (kind, amount.ToString());
    }
}
