using LocalServer;
using static Rules.AppSettings;
using Request = LocalServer.Request;

namespace RandomPlay;

/// <summary>Changes for <see cref="Situations"/> that take more than a line.</summary>
internal static class PlayerChanges
{
    /// <summary>Lower ones belong to the first fights.</summary>
    private const int FirstLaterLesson = 110;

    /// <summary>A time shortly before or after the start of the game.</summary>
    public static int AboutNow(this Request at) => at.Now + at.Random.Next(-30, 60);

    public static T PickOne<T>(this Request at, params List<T> choice) =>
        choice.Count > 0 ? choice[at.Random.Next(choice.Count)] : throw Impossible("there is nothing to choose from");

    /// <summary>Asks the server as the game does.</summary>
    public static void Send(this Request at, string path, params (string Name, string Value)[] form) =>
        AllPaths.Table[path](at with { Raw = new("", path, form.ToDictionary()) });

    /// <summary>The player, if he has this level.</summary>
    public static Player FromLevel(this Request at, int level) =>
        at.Player.Level >= level ? at.Player : throw Impossible($"this begins at level {level}");

    public static int MissingExperience(this Request at) =>
        Misc.expaFormulaRow(at.Player.Level)!.nextlev - at.Player.Experience;

    public static void AddLevels(this Request at, int count)
    {
        for (; count > 0; count--)
            at.Player.AddExperience(at.MissingExperience(), at.Now);
    }

    /// <summary>Gives the player today's scores for a prize of the day, of the event, or both.</summary>
    public static void WinLeaderboards(this Request at)
    {
        var deeds = at.Player.Deeds;
        foreach (var isEvent in at.PickOne<bool[]>([false], [true], [false, true]))
        {
            var top = new DailyTop(at.Store, deeds.Day, deeds.Group, isEvent);
            var endOfDay = (deeds.Day + 1) * Days.Seconds;
            var (_, score) = at.PickOne(top.Ranking(endOfDay).Take(1 + topSets.chests.Length).ToList());
            deeds.Count(top.Subject.deeds.Split(',')[0], score - deeds.Score(top.Subject));
        }
        DailyTop.SaveScores(at.Store, at.Player);
    }

    public static void WinYesterday(this Request at)
    {
        var (deeds, yesterday) = (at.Player.Deeds, Days.Of(at.Now) - 1);
        deeds.Day = yesterday;
        at.WinLeaderboards();
        deeds.Past.RemoveAll(past => past.Day == yesterday);
        deeds.StartDay(at.Player.Level, Days.Of(at.Now));
    }

    public static Clan OwnClan(this Request at) =>
        at.Store.FindClanOf(at.Player) is var (clan, _) && clan.Members[0].Id != at.Player.Id
            ? clan
            : throw Impossible("there is no one else in the player's clan");

    public static Clan ForeignClan(this Request at) => at.Player.Clan == 0
        ? at.PickOne(at.Store.Search<Clan>("clan", "1 = 1").FindAll(static clan => !clan.IsFull))
        : throw Impossible("the player has a clan");

    public static void AddClanChest(this Request at)
    {
        var round = ChestRound.At(at.Now).Previous.Number;
        at.Player.ClanChests.RemoveAll(chest => chest.Round == round);
        at.Player.ClanChests.Add(new() { Round = round, Level = at.Random.Next(1, 6) });
    }

    /// <summary>The id of the next level of the campaign.</summary>
    public static string NextLevel(this Request at)
    {
        var campaign = at.Player.Campaign;
        return at.PickOne(CampaignFights.OpenLevels(campaign).Where(level => !campaign.Stars.ContainsKey(level.id)).ToList()).id;
    }

    public static void FightBoss(this Request at, string path)
    {
        at.Send("boss_battle");
        at.Send(path);
    }

    public static void AddChests(this Request at, params List<string> kinds)
    {
        for (var i = at.Random.Next(1, 4); i > 0; i--)
            at.Player.AddWonChest(at.PickOne(kinds), at.Random, at.Now);
    }

    public static void WinCampaign(this Request at, int levelsLeft)
    {
        var campaign = at.Player.Campaign;
        foreach (var level in campaignList.Levels(campaign.Round).SkipLast(levelsLeft))
            campaign.Stars.TryAdd(level.id, at.Random.Next(1, CampaignProgress.MaxStars + 1));
    }

    /// <summary>Lets the player take part in a tour that ends at this time.</summary>
    public static void PlayTour(this Request at, int end)
    {
        var player = at.FromLevel(permits.lvl_tournament);
        at.Store.LeaveTour(player);
        at.JoinTour();
        var tour = at.Store.TourOf(player)!;
        (tour.Begin, tour.End) = (end - (tour.End - tour.Begin), end);
        var others = tour.Members.Select(static member => member.Id).Where(id => id != player.Id);
        tour.FindMember(player.Id)!.Beaten = [.. others.Take(at.Random.Next(tour.Members.Count))];
    }

    /// <summary>Adds a season before those that have ended already.</summary>
    public static void EndSeason(this Request at)
    {
        var player = at.FromLevel(permits.lvl_tournament);
        if (player.LastSeason != null)
            player.LaterSeasons.Insert(0, player.LastSeason);
        player.LastSeason = new()
        {
            Number = (player.LastSeason ?? player.Season).Number - 1,
            Rating = player.Season.Rating,
            HasPass = at.Random.Next(2) == 0,
            HasFought = true,
        };
        player.LastSeason.AddMedals(at.Random.Next(200));
    }

    public static void ApproachNextLeague(this Request at)
    {
        var season = at.FromLevel(permits.lvl_tournament).Season;
        season.Rating = Math.Max(season.Rating, Misc.getTournamentLeagueMaxRating(season.League) - 1);
    }

    public static void CutGem(this Request at, int end)
    {
        var job = at.FromLevel(permits.lvl_jewelry).GemJob;
        job.Keyword = at.PickOne([.. Loot.GemKinds]);
        job.Start(3600, end - 3600);
    }

    /// <summary>Starts a battle in the mine that ends at this time.</summary>
    public static void FightInMine(this Request at, int end)
    {
        var mine = at.FromLevel(permits.lvl_jewelry).Mine;
        mine.Start(at.Now, at.Random);
        mine.Seconds = Math.Max(0, end - at.Now);
    }

    public static void CollectFromMine(this Request at)
    {
        at.FightInMine(end: at.Now);
        at.Send("mine/take_award");
    }

    public static void EndOffers(this Request at, int end)
    {
        OfferCalendar.CreateDueOffers(at.Player, at.Now).ForEach(at.Player.AddOffer);
        foreach (var offer in at.Player.Offers.Where(offer => offer.IsOpen(at.Now) && offer.End != Offer2Data.NoEnd))
            offer.End = end;
    }

    /// <summary>Lets today's bonus bring a big one as well.</summary>
    public static void ReachBigBonus(this Request at)
    {
        at.Player.Bonus.Day = Days.Of(at.Now) - 1;
        at.Player.Bonus.Count = int.Parse(at.PickOne(dailyBonus2.daily_bonus2_awards_mega).key) - 1;
    }

    public static void FinishQuests(this Request at)
    {
        foreach (var quest in at.Player.Quests.Items)
            at.Player.Quests.Count(Misc.getQuestById(quest.qst_id)!.keyword, quest.limit);
    }

    /// <param name="freeCells">Negative for a bag that holds more than it has cells, as prizes may.</param>
    public static void FillBag(this Request at, int freeCells)
    {
        while (at.Player.CellsUsed < at.Player.MaxCells - freeCells)
            at.Player.AddItem(at.CreateItem("common"));
    }

    public static CharacterItemData CreateItem(this Request at, string rarity) =>
        Loot.CreateItem(at.PickOne([.. Wardrobe.Slots]), rarity, at.Player.Level, at.Random);

    public static void AddTickets(this Request at, params string[] kinds)
    {
        foreach (var kind in kinds)
            at.Player.AddTickets(kind, 1);
    }

    /// <summary>Sets the balances of these resources only.</summary>
    public static void HaveExactly(this Request at, List<(string Name, int Amount)> price)
    {
        foreach (var (name, amount) in price)
            at.Player.Wallet[name] = amount;
    }

    /// <summary>Marks lessons for the player's level as not done, as when he has just reached it.</summary>
    public static void RequireLessons(this Request at, int count)
    {
        var level = at.Player.Level;
        var steps = introdata.items.Where(step => step.id >= FirstLaterLesson
            && step.min_level <= level && (step.max_level == 0 || level <= step.max_level));
        var lessons = steps.Select(static step => $"{step.id}").Distinct().ToArray();
        at.Random.Shuffle(lessons);
        at.Player.Guide = string.Join(',', at.Player.Guide.Split(',').Except(lessons.Take(count)));
        // One of them gives a chest, once.
        at.Player.Claims.Taken.Remove("chests");
    }

    private static Refused Impossible(string reason) => new(ErrorCode.InvalidRequest, reason);
}
