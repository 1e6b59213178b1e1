namespace Game;

/// <summary>The install attribution: how far players get whom an advertisement has brought.</summary>
public static class StatAppsFlyer
{
    public static void LevelUpEvent(int level) => Reports.Send("attribution", "Progress", new() { ["Level"] = $"level_{level}" });

    public static void AdsEvent(string placeholder) => Reports.Send("attribution", "RV_finish", new() { ["Placement"] = placeholder });
}
