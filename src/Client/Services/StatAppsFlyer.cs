namespace Client;

/// <summary>Reports for install attribution, which compares the players that each advertisement has brought.</summary>
public static class StatAppsFlyer
{
    public static void LevelUpEvent(int level) => Reports.Send("attribution", "Progress", new() { ["Level"] = $"level_{level}" });

    public static void AdsEvent(string placeholder) =>
        Reports.Send("attribution", "RV_finish", new() { ["Placement"] = placeholder });
}
