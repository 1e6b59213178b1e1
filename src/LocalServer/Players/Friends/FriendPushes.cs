namespace LocalServer;

internal static class FriendPushes
{
    /// <summary>Lights a red dot in a player's game at once, if it is open.</summary>
    /// <param name="dot">"gifts", "friends" or "social".</param>
    public static void LightRedDot(Pushes pushes, int player, string dot) =>
        pushes.Send(player, "Social_data", new UpdateIndicatorsData { indicator = dot });
}
