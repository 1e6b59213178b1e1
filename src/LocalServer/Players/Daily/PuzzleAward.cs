namespace LocalServer;

/// <summary>The main award of the wheel's event, which the player puts together from pieces.</summary>
internal sealed class PuzzleAward
{
    /// <summary>The prize whose place on the wheel the pieces take.</summary>
    public const string ReplacedPrize = "energy";

    private const int EventDays = 7;

    /// <summary>The event that all this belongs to, by its number.</summary>
    public int Event;

    /// <summary>What there is to be won in it.</summary>
    public string Award = "";

    public int Pieces;
    public bool IsWon;
    public bool IsTaken;

    public static int EventOf(int now) => Days.Of(now) / EventDays;

    /// <summary>Seconds until the next event.</summary>
    public static int SecondsLeft(int now) => (EventDays - 1 - Days.Of(now) % EventDays) * Days.Seconds + Days.SecondsLeft(now);

    /// <summary>
    /// One event follows the other, each with its own award: the next one that the player doesn't have yet. What he has won
    /// waits for him.
    /// </summary>
    public void UpdateEvent(Player player, int now)
    {
        var number = EventOf(now);
        if (number <= Event || (IsWon && !IsTaken))
            return;
        var awards = AppSettings.eventsAwards.items;
        var next = number % awards.Count;
        var award = awards.Skip(next).Concat(awards.Take(next)).FirstOrDefault(award => !Owns(player, award)) ?? awards[next];
        (Event, Award, Pieces, IsWon, IsTaken) = (number, award.keyword, 0, false, false);
    }

    public void AddPieces(int pieces)
    {
        Pieces += pieces;
        IsWon = Pieces >= AppSettings.eventWheel.evt_award_pieces;
        if (IsWon)
            Pieces = 0;
    }

    private static bool Owns(Player player, SettingsEventsAwardsItem award) => award.type switch
    {
        "rune" => player.Runes.Exists(rune => rune.key == award.keyword),
        "amplification" => Misc.getAmpDataByKeyword(award.keyword) is { } power && player.PowerLevel(power.id) >= 0,
        _ => false,
    };
}
