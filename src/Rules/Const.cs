namespace Rules;

/// <summary>The fixed values that the whole client shares.</summary>
public static partial class Const
{
    public const string appVersion = "1.01";

    /// <summary>The version folder of the asset bundles.</summary>
    public const string bandlesVersion = "1.01";

    public const string API_NAME = "android";

    /// <summary>The header with the word by which the server knows a request again. One that doesn't know it passes over it.</summary>
    public const string WORD_HEADER = "Idempotency-Key";

    // Seconds.
    public const int ADS_DDOS_TIMEOUT = 10;
    public const int DDOS_TIMEOUT = 15;
    public const int BATTLE_STEP_TIMEOUT = 10;
    public const float APP_RELOAD_PAUSE_TIMEOUT = 300;
    public const int OFFERS_IDLE_TIME = 600;
    public const int MAINTENANCE_REFRESH = 180;
    public const int NETWORK_CHECK_INTERVAL = 2;
    public const float TOURNAMENT_REFRESH_FAST_INTERVAL = 20;
    public const float TOURNAMENT_REFRESH_INTERVAL = 60;
    public const float CLAN_CHAT_REFRESH_INTERVAL = 5;
    public const float CLAN_CHAT_REFRESH_INTERVAL_LONG = 60;

    public const int NICK_MAX_LENGTH = 21;
    public const float MUSIC_VOLUME = 0.6f;

    public const int MAX_CAMPAIGN_LEVEL = 150;

    // The rights of a clan's members.
    public const int CLAN_USER = 0;
    public const int CLAN_USER1 = 1;
    public const int CLAN_SUROK = 2;
    public const int CLAN_OWNER = 3;
}
