namespace Game;

/// <summary>Reports for install attribution: how far players get who came through an advertisement.</summary>
public static class StatAppsFlyer
{
    public static void LevelUpEvent(int level) => Reports.Send("attribution", "Progress", new() { ["Level"] = $"level_{level}" });

    public static void AdsEvent(string placeholder) => Reports.Send("attribution", "RV_finish", new() { ["Placement"] = placeholder });
}
