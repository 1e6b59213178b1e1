using System.Globalization;

namespace Rules;

/// <summary>
/// The rules of a season. Medals lift a player level by level up a track; each level has an award for everybody and one for
/// who holds the season's pass. What is won beyond the track's end fills a bank of coins, paid after the season.
/// </summary>
public static class SeasonTrack
{
    private static SettingsTournament2 Settings => AppSettings.tournament2;

    /// <summary>What the bank holds at most.</summary>
    public static int FullBank => BankAt(Settings.tour2_sr_coins_bank_max_lvl);

    /// <summary>The award of a level, counted from 1; null beyond the track.</summary>
    public static SettingsTournament2AwardItem? Award(int level, bool pass, bool previous = false) =>
        Awards(pass, previous).ElementAtOrDefault(level - 1);

    public static List<SettingsTournament2AwardItem> Awards(bool pass, bool previous = false) => (pass, previous) switch
    {
        (false, false) => Settings.tour2_season_rewards_common,
        (true, false) => Settings.tour2_season_rewards_pass,
        (false, true) => Settings.tour2_prev_season_rewards_common,
        (true, true) => Settings.tour2_prev_season_rewards_pass,
    };

    /// <param name="collected">Levels joined by ",".</param>
    public static bool IsCollected(string collected, int level) => collected.Split(',').Contains(Text(level));

    public static string Collect(string collected, int level) => collected.Length == 0 ? Text(level) : $"{collected},{Text(level)}";

    /// <summary>What the bank holds at a level of the track; below 0 before the track's end, which means nothing as well.</summary>
    public static int BankAt(int level) =>
        Settings.tour2_sr_coins_bank_lvl_amount * (Math.Min(Settings.tour2_sr_coins_bank_max_lvl, level) - Settings.tour2_sr_max_level);

    /// <summary>Whether there is something to take now.</summary>
    public static bool HasAwards(Tournament2Data data, bool previous = false) => Waiting(data, previous).Count > 0;

    /// <summary>What can be taken now, summed up by kinds. The bank can only be taken once its season is over.</summary>
    public static List<SettingsTournament2AwardItem> Waiting(Tournament2Data data, bool previous = false)
    {
        var (progress, sum) = (TrackProgress.Of(data, previous), new List<SettingsTournament2AwardItem>());
        foreach (var pass in progress.HasPass ? new[] { false, true } : [false])
            for (var level = 1; level <= Math.Min(progress.Level, Settings.tour2_sr_max_level); level++)
                if (!progress.HasTaken(level, pass) && Award(level, pass, previous) is { } award)
                    Add(sum, award);
        if (previous && progress.HasPass && data.prev_coins_bank == 0)
            AddBank(sum, BankAt(progress.Level));
        return sum;
    }

    /// <summary>The league of so many cups.</summary>
    public static int LeagueOf(int rating) => AppSettings.tournament2_leagues.items.FindLast(league => league.jump_rating <= rating)?.league ?? 1;

    /// <summary>The level of a player of this level after he has got the pass, which brings some with it.</summary>
    public static int LevelWithPass(int level) => Math.Min(level + Settings.tour2_sr_pass_level_shift, Settings.tour2_sr_coins_bank_max_lvl);

    /// <summary>
    /// What the pass brings a player who gets it at this level: at once, and later on the track. Awards of one type are one entry,
    /// those of the bank have the type "coin_bank".
    /// </summary>
    public static (List<SettingsTournament2AwardItem> Now, List<SettingsTournament2AwardItem> Later) SumPass(int level, bool previous = false)
    {
        level = LevelWithPass(level);
        var (now, later) = (new List<SettingsTournament2AwardItem>(), new List<SettingsTournament2AwardItem>());
        var awards = Awards(pass: true, previous);
        for (var number = 1; number <= Math.Min(awards.Count, Settings.tour2_sr_max_level); number++)
            if (number <= level)
                Add(now, awards[number - 1]);
            else
                Add(later, awards[number - 1]);
        var bank = Math.Max(0, BankAt(level));
        AddBank(now, bank);
        AddBank(later, FullBank - bank);
        return (now, later);
    }

    private static void Add(List<SettingsTournament2AwardItem> sum, SettingsTournament2AwardItem award)
    {
        if (sum.Find(known => known.type == award.type) is not { } same)
            sum.Add(new() { type = award.type, value = award.value, count = 1 });
        else if (award.type == "chest")
            same.count++;
        else
            same.value = Text(Number(same.value) + Number(award.value));
    }

    private static void AddBank(List<SettingsTournament2AwardItem> sum, int coins)
    {
        if (coins > 0)
            sum.Add(new() { type = "coin_bank", value = Text(coins), count = 1 });
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
