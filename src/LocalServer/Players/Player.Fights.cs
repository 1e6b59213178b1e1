namespace LocalServer;

internal sealed partial class Player
{
    public CampaignProgress Campaign = new();

    /// <summary>Fights won since the player began, without those among friends.</summary>
    public int Wins;

    /// <summary>The fight that was begun last.</summary>
    public Fight? Fight;

    /// <summary>How often the player has guessed where a second life is.</summary>
    public int Guesses;

    /// <summary>How hard he strikes, times what his items say. Only players of the computer have trained it.</summary>
    public float Strikes = 1;

    /// <summary>Counts a deed, such as "campaign_win", for the quests and leaderboards of the day.</summary>
    public void Count(string deed, int amount = 1)
    {
        Quests.Count(deed, amount);
        Deeds.Count(deed, amount);
    }

    /// <summary>
    /// Whether a fight against this level was begun and never ended: the game was killed, or the answer was lost. Then it
    /// can be begun again, and is paid for.
    /// </summary>
    public bool HasUnfinishedFight(string type, string level) => Fight is { Rewards: null } fight && level != "" && (fight.Type, fight.Key) == (type, level);

    /// <summary>Takes the tokens of a boss whom he has beaten. Before he knows the wheel there are none.</summary>
    public int AddBossTokens()
    {
        var tokens = Level >= AppSettings.permits.lvl_events ? AppSettings.eventWheel.evt_boss_tokens : 0;
        Wallet.tokens += tokens;
        return tokens;
    }

    /// <summary>The hero as he would fight now.</summary>
    public Contender ToContender(int now) => Rules.Contender.Hero(Params(now), Items.Where(item => item.is_wearing),
        Runes.Where(rune => rune.is_wearing), Pets.Find(pet => pet.is_wearing), Amplifications, Talents, Strikes);
}

/// <summary>How far a player has come on the campaign's map.</summary>
internal sealed class CampaignProgress
{
    public const int MaxStars = 3;

    /// <summary>How often the time machine has been used.</summary>
    public int Round;

    /// <summary>The stars of each level that was won in this round; a win may bring none.</summary>
    public Dictionary<string, int> Stars = [];

    /// <summary>When the time machine is charged again.</summary>
    public int ChargedAt;

    /// <summary>The opponent is weaker, until a fight has ended.</summary>
    public bool Weakened;

    /// <summary>What a jump takes from the time machine, in seconds.</summary>
    public static int ChargeSeconds => AppSettings.campaign.tmc_days * Days.Seconds;

    /// <summary>The number of the last main level that was won.</summary>
    public int Number => Stars.Keys.Count(level => level.StartsWith('C'));

    public bool IsDone => Number == AppSettings.campaignList.Levels(Round).Count(static level => !level.IsBonus);

    /// <summary>Where he meets another hero: in a place that he has come to, with the same one always in the same.</summary>
    public string LocationForOpponent(int rival)
    {
        var places = AppSettings.campaignList.Levels(Round).Take(Round > 0 ? int.MaxValue : Stars.Count + 1).Select(static level => level.location).Distinct().ToList();
        return places[Math.Abs(rival) % places.Count];
    }

    public int MainStars => Stars.Where(level => level.Key.StartsWith('C')).Sum(level => level.Value);
}
