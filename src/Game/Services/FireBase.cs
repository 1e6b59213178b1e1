using System.Net.ServerSentEvents;

namespace Game;

/// <summary>
/// What reaches the main scene from outside without a request: push messages, links that open the game, and accounts of
/// other services. On a desktop the game's own server sends the messages.
/// </summary>
public partial class FireBase : Component
{
    private const float TopCheckInterval = 10;

    /// <summary>By this the server knows which game listens here.</summary>
    private string token = "";

    /// <summary>The next moment at which the daily leaderboard may be asked for.</summary>
    private double lastTopCheck;

    /// <summary>The services have been looked for, found or not. The first request waits for it.</summary>
    public bool initialized { get; private set; }

    /// <summary>The push service has given this game a new address.</summary>
    public void OnTokenReceived(string newToken)
    {
        token = newToken;
        SendToken();
    }

    public void OnMessageReceived(IReadOnlyDictionary<string, string> data)
    {
        var keyword = data.GetValueOrDefault("keyword", "");
        switch (keyword)
        {
            case "Top_daily_win" when lastTopCheck <= Time.Real:
                lastTopCheck = Time.Real + TopCheckInterval;
                NetworkController.Instance?.DoBackgroundRequest("topDailyCheck", "main/top_daily_check");
                break;
            case "Clan_chest_ready" or "Clan_message" or "Clan_invitation" or "Clan_inv" or "Clan_data":
                EventManager.TriggerEvent("onClanNotification",
                    new NotificationEventParam { keyword = keyword, dataStr = data.GetValueOrDefault("data_str", "") });
                break;
            case "Social_data":
                SocialAnswers.OnFriendNotification(data.GetValueOrDefault("data_str", ""));
                break;
        }
    }

    protected override void OnCreate() => this.ListenToAnswer("session", _ => SendToken());

    protected override void OnStart()
    {
        if (Const.SERVER_URL.Length > 0) Node.Add(new EventSource { Address = Const.SERVER_URL + "/events" }).Heard.Add(Hear);
        initialized = true;
        ReceiveStartLink();
    }

    private void Hear(SseItem<string> heard)
    {
        if (heard.EventType == "token") OnTokenReceived(heard.Data);
        else if (Json.Read<Dictionary<string, string>>(heard.Data) is { } data) OnMessageReceived(data);
    }

    /// <summary>The messages belong to whoever is logged in, so each login claims them.</summary>
    private void SendToken()
    {
        if (token.Length > 0 && LocalStorageController.getSessionId().Length > 0)
            NetworkController.Instance?.DoBackgroundRequest("tokenUpdate", "main/set_apns_token", new() { ["token"] = token });
    }
}
