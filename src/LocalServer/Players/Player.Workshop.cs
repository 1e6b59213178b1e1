namespace LocalServer;

internal sealed partial class Player
{
    public WorkshopJob Craft = new() { Rarity = "uncommon", Slot = "weapon" };
    public WorkshopJob Melting = new() { Rarity = "common" };

    /// <summary>Free rerolls of a single property.</summary>
    public int Rerolls;

    /// <summary>Rerolls for videos on the day <see cref="RerollVideosDay"/>.</summary>
    public int RerollVideos;

    public int RerollVideosDay;

    public int RerollVideosToday(int now) => RerollVideosDay == Days.Of(now) ? RerollVideos : 0;
}

/// <summary>Crafting an item, or melting parts.</summary>
internal sealed class WorkshopJob : Job
{
    /// <summary>
    /// Rarity and slot stay after the job: the workshop selects them for the next one, as most players want the same again.
    /// </summary>
    public string Rarity = "";

    public string Slot = "";

    /// <summary>The hero's level when the job was started. The item is made for it.</summary>
    public int Level;

    public void Start(string rarity, string slot, int level, int hours, int now)
    {
        Rarity = rarity;
        Slot = slot;
        Level = level;
        Start(hours * 60 * 60, now);
    }

    public WorkshopCreateData ToData(int now, int nextLevel) => new()
    {
        state = State,
        level = Runs ? Level : nextLevel,
        timeleft = SecondsLeft(now),
        rarity = Rarity,
        slottype = Slot,
    };
}
