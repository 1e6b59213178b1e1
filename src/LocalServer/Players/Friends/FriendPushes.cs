namespace LocalServer;

internal static class FriendPushes
{
    /// <summary>Lets a player know at once that there is something from his friends.</summary>
    /// <param name="dot">Where: the red dot "gifts", "friends" or "social".</param>
    public static void LightRedDot(Pushes pushes, int player, string dot) => pushes.Send(player, "Social_data", new UpdateIndicatorsData { indicator = dot });
}
