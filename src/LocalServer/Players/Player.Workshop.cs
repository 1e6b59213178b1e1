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

    /// <summary>The word that the last reroll came with, and the place of the stat that it changed: see <see cref="RerollPaths"/>.</summary>
    public string LastReroll = "";

    public int LastRerollPlace;

    public int RerollVideosToday(int now) => RerollVideosDay == Days.Of(now) ? RerollVideos : 0;
}

/// <summary>Something that takes the smith hours.</summary>
internal sealed class WorkshopJob
{
    /// <summary>The choice outlasts the job: most players want the same again.</summary>
    public string Rarity = "";

    public string Slot = "";

    /// <summary>Of the hero when it was begun, for whom it is made.</summary>
    public int Level;

    public bool Runs;
    public int Begun;
    public int Seconds;

    /// <summary>What came out last, so that a player whose answer was lost still sees it: an item's number, or an amount.</summary>
    public int Result;

    public string State => Runs ? "inprogress" : "idle";

    public void Begin(string rarity, string slot, int level, int hours, int now) =>
        (Rarity, Slot, Level, Runs, Begun, Seconds, Result) = (rarity, slot, level, true, now, hours * 60 * 60, 0);

    public void End(int result) => (Runs, Result) = (false, result);

    /// <summary>Seconds until it is done. The computer's clock may have been put back meanwhile.</summary>
    public int Left(int now) => Runs ? Math.Clamp(Begun + Seconds - now, 0, Seconds) : 0;

    /// <summary>The same for the red dots: -1 for none. A dot comes on when its time is over, so what is done has a last second.</summary>
    public int Indicator(int now) => Runs ? Math.Max(1, Left(now)) : -1;

    public WorkshopCreateData Send(int now, int nextLevel) =>
        new() { state = State, level = Runs ? Level : nextLevel, timeleft = Left(now), rarity = Rarity, slottype = Slot };
}
