using System.Globalization;

namespace Balance;

/// <summary>
/// Someone who comes three times a day and plays until his energy is used up. The server's own paths and
/// rules answer him, and the game's own engine decides his fights.
/// </summary>
/// <param name="spends">Whether he uses what he gets: coins, parts and crystals.</param>
/// <param name="presses">Whether he throws bombs in fights, or leaves his hero alone.</param>
/// <param name="takes">Whether he takes all that the shop gives away, see <see cref="TakeAll"/>.</param>
/// <param name="begin">When he has found the game, in the server's time.</param>
internal sealed partial class Gamer(Random random, bool spends = true, bool presses = true, bool takes = false, int begin = 0)
{
    // Seconds that a player spends: from the map to the fight and back, on an item that he has got, on something that he has
    // never met, and on his quests, bonuses and workshops each time he comes.
    private const int AroundFight = 35, LookAtItem = 10, LearnNews = 40, Housekeeping = 90;

    private const int ChestsTried = 100;

    /// <summary>The first day is the evening on which he has found the game.</summary>
    private static readonly int[] FirstHours = [20], Hours = [8, 14, 20];

    private LocalServer.Player own = NewPlayer.Create(random.Next(), "", random, begin);
    private int now;

    public int Day { get; private set; }

    /// <summary>How long he has played today, the mine left out: it works without him.</summary>
    public float Seconds { get; private set; }

    public int Level => own.Level;

    /// <summary>The main levels won, those before a jump with the time machine included.</summary>
    public int Campaign => own.Campaign.Round * AppSettings.campaignList.Levels(0).Count(level => !level.IsBonus) + own.Campaign.Number;

    /// <summary>All that he has met so far.</summary>
    public HashSet<string> Met { get; } = [];

    /// <summary>All that he has ever had, see <see cref="Things"/>.</summary>
    public HashSet<string> Owned { get; } = [];

    /// <summary>His place on a leaderboard of today, if it were about this.</summary>
    public int Place(SettingsDayTop top) => 1 + DayTop.RivalsOf(own.Deeds.Day, own.Deeds.Group).Count(rival => DayTop.ScoreOf(rival, own.Deeds.Day, top, int.MaxValue) > Score(top));

    public int Score(SettingsDayTop top) => own.Deeds.Score(top);

    /// <summary>By how many percent a piece of the daily prize's set would make him fight better.</summary>
    public int GainOf(SettingsTopSetsSlots piece) =>
        Strength.Gain(own.Items.FindAll(static item => item.is_wearing), own.Params(now).ext_vars, Misc.createTopSetItem(piece, Level, 0));

    /// <summary>How many percent of the items in such a chest would make him stronger.</summary>
    public double BetterInChest(string chest) => Better(Enumerable.Range(0, ChestsTried).SelectMany(_ => own.DrawChestItems(chest, random, now)));

    /// <summary>The same for the pieces of the daily prize's set, each as he would win it now.</summary>
    public double BetterInSet() =>
        Better(AppSettings.topSets.set_items.Select(piece => Misc.createTopSetItem(piece, Level, ItemWins.Count(own.Deeds.Wins, piece.keyword))));

    private double Better(IEnumerable<CharacterItemData> items)
    {
        var (worn, stats) = (Worn.ToList(), own.Params(now).ext_vars);
        return items.Average(item => Strength.Gain(worn, stats, item) > 0 ? 100 : 0);
    }

    /// <summary>What he has got and spent today.</summary>
    public Ledger Ledger { get; private set; } = new();

    /// <summary>What he has of everything that can be spent.</summary>
    public IEnumerable<(string Name, int Amount)> Purse => own.Wallet.All;

    public Contender ToContender() => own.ToContender(now);

    public void PlayDay()
    {
        (Fights, Won, Worst, Items, PutOn, Seconds) = (0, 0, 0, 0, 0, 0);
        Ledger = new();
        Day++;
        foreach (var hour in Day == 1 ? FirstHours : Hours)
        {
            Seconds += Housekeeping;
            now = begin + Day * Days.Seconds + hour * 3600;
            own.ClampTimes(now);
            own.UpdatePeriods(now);
            if (takes)
                TakeAll();
            TakeGifts();
            Collect();
            PlayTour();
            PlayBosses();
            if (hour == Hours[^1])
                PlayMine();
            PlayCampaign();
            Collect();
        }
    }

    public void Rest() => Day++;

    private void Note()
    {
        var known = Met.Count;
        Met.UnionWith(News.Of(own));
        Owned.UnionWith(Things.Of(own));
        Seconds += LearnNews * (Met.Count - known);
    }

    private object? Ask(string path, params (string Name, object Value)[] form)
    {
        var purse = own.Wallet.All.ToArray();
        var answer = AllPaths.Table[path](Make(path, form));
        Ledger.Note(path, purse, own.Wallet.All);
        return answer;
    }

    private Request Make(string path, params (string Name, object Value)[] form) => new(
        new("", path, form.ToDictionary(field => field.Name, field => string.Create(CultureInfo.InvariantCulture, $"{field.Value}"))),
        own, Rivals!, null!, new(), new(), random, now, Development: false);

    private void Collect()
    {
        Tidy();
        Ask("main/daily_bonus2_collect");
        Ask("main/daily_bonus2_collect_mega");
        if (Level >= AppSettings.permits.lvl_events)
            while (own.Wheel.FreeSpins(now) > 0 || (spends && own.Wallet.tokens >= AppSettings.eventWheel.evt_spin_price))
                Ask("event_fortune_wheel/wheel_spin", ("pay_type", "tokens"));
        foreach (var quest in own.Quests.Items.Where(quest => quest.state == 1).Select(quest => quest.qst_id).ToList())
            Ask("quests/collect_award", ("qst_id", quest));
        var all = AppSettings.quests.items.Find(quest => quest.keyword == "meta")!.id;
        if (own.Quests.Meta(all).state == 1)
            Ask("quests/collect_award", ("qst_id", all));
        Tidy();
    }
}
