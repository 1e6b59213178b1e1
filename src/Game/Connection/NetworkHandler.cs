namespace Game;

/// <summary>
/// Leads each answer to the area that it belongs to. There it is read and applied to the player's state once, and sent
/// on as a record; the screens that show it only redraw. What a single screen has asked for, that screen reads itself.
/// </summary>
public class NetworkHandler
{
    /// <summary>What is done with an answer, by the name of its request. Each area has its own table; a new one is added here.</summary>
    private static readonly Dictionary<string, Action<NetworkDataParam>> answers = new[]
    {
        HeroAnswers.Table, AwardAnswers.Table, GemAnswers.Table, PowerAnswers.Table, BattleAnswers.Table, ModeAnswers.Table, EnergyAnswers.Table, SocialAnswers.Table,
        ClanAnswers.Table, TournamentAnswers.Table, OfferAnswers.Table, ShopAnswers.Table, WheelAnswers.Table, QuestAnswers.Table, WorkshopAnswers.Table,
    }.SelectMany(static table => table).ToDictionary();

    private static readonly char[] digits = [.. "0123456789"];

    public NetworkHandler() => EventManager.StartListening("onDataReceived", OnDataReceived);

    public void DeInit() => EventManager.StopListening("onDataReceived", OnDataReceived);

    private static void OnDataReceived(ISimpleEventParam? payload)
    {
        if (payload is not NetworkDataParam answer) return;
        // The profile's offers come with the profile.
        if (answer.name != "profileData" && Json.Read<Offers2Data>(answer.dataBuffer) is { offers2.Count: > 0 } offers)
            EventHolder<Offers2Data>.Send(offers);
        if (answer.name != null && answers.TryGetValue(answer.name.TrimEnd(digits), out var apply)) apply(answer);
    }
}
