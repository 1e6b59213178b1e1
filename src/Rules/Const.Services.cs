using System.Text.Json.Nodes;

namespace Rules;

/// <summary>
/// Addresses and keys that belong to an installation, not to the program: they come from its settings.
/// An empty one switches its service off.
/// </summary>
public static partial class Const
{
    /// <summary>Development: shows the debug tools and keeps the analytics silent.</summary>
    public static bool is_dev;

    /// <summary>The game server. Requests append "/", the session id, "/" and their path.</summary>
    public static string SERVER_URL = "";

    /// <summary>The content server.</summary>
    public static string CDN_URL = "";

    public static string CDN_URL_DEV = "";

    public static string MARKET_URL = "market://details?id=com.qel.vemo";
    public static string DISCORD_URL = "";
    public static string FACEBOOK_URL = "";
    public static string SUPPORT_MAIL = "";

    /// <summary>
    /// Where invitations to a shared server lead. Nothing has to answer there: the game reads them itself. On a server of
    /// one's own there are none.
    /// </summary>
    public static string LINK_DOMAIN = "link.gorvins.example";

    public static string WEB_HOST = "gorvins.example";
    public static string WEB_HOST_DEV = "dev.gorvins.example";
    public static string APP_ID = "com.qel.vemo";
    public static string STORE_ID = "";

    /// <summary>The file in the data folder that gets what the analytics would; empty keeps none.</summary>
    public static string EVENT_LOG = "events.log";

    /// <summary>Seals the result of an interactive battle: 64 hexadecimal digits that the server holds as well.</summary>
    public static string EC_HASH = "";

    /// <summary>Takes the values of a JSON object whose keys are the names above.</summary>
    public static void configure(string json)
    {
        var values = Json.Tree(json) as JsonObject;
        if (values == null && json != "")
            Log.Error("The settings of this installation are not a JSON object, so none of them is used.");
        foreach (var (name, value) in values ?? [])
            if (name == nameof(is_dev))
                is_dev = $"{value}" == "true";
            else if (typeof(Const).GetField(name) is { IsLiteral: false } field && field.FieldType == typeof(string))
                field.SetValue(null, $"{value}");
            else
                Log.Warn($"The settings name an unknown value, {name}.");
        useServer(SERVER_URL);
    }

    /// <summary>Sets the game server, which serves the content too until the configuration names another place.</summary>
    public static void useServer(string url)
    {
        SERVER_URL = isSafeAddress(url) ? url.TrimEnd('/') : "";
        CDN_URL = is_dev && isSafeAddress(CDN_URL_DEV) ? CDN_URL_DEV.TrimEnd('/') : SERVER_URL;
    }

    /// <summary>Only an encrypted connection may leave this machine.</summary>
    public static bool isSafeAddress(string url)
    {
        if (url == "")
            return false;
        var safe = Uri.TryCreate(url, UriKind.Absolute, out var address)
            && (address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback));
        if (!safe)
            Log.Error($"{url} is not used: a server address begins with https://.");
        return safe;
    }
}
