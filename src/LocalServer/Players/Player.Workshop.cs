namespace LocalServer;

/// <summary>What the smith has on hand for a player.</summary>
internal sealed partial class Player
{
    public WorkshopJob Craft = new() { Rarity = "uncommon", Slot = "weapon" };
    public WorkshopJob Melting = new() { Rarity = "common" };

    /// <summary>Rerolls of a single property that cost nothing.</summary>
    public int Rerolls;

    /// <summary>Rerolls for videos on the day that <see cref="RerollVideosDay"/> names.</summary>
    public int RerollVideos;

    public int RerollVideosDay;

    public int RerollVideosToday(int now) => RerollVideosDay == Days.Of(now) ? RerollVideos : 0;
}

/// <summary>Something that takes the smith hours.</summary>
internal sealed class WorkshopJob : Job
{
    /// <summary>The choice outlasts the job: most players want the same again.</summary>
    public string Rarity = "";

    public string Slot = "";

    /// <summary>Of the hero when it was begun, for whom it is made.</summary>
    public int Level;

    public void Start(string rarity, string slot, int level, int hours, int now)
    {
        (Rarity, Slot, Level) = (rarity, slot, level);
        Start(hours * 60 * 60, now);
    }

    public WorkshopCreateData ToData(int now, int nextLevel) =>
        new() { state = State, level = Runs ? Level : nextLevel, timeleft = SecondsLeft(now), rarity = Rarity, slottype = Slot };
}
