namespace Client;

/// <summary>
/// Invitations: a link with the player's referral id, which the player sends to friends. A friend starts the game with it, or
/// copies it and switches to the game.
/// </summary>
public partial class FireBase
{
    private string lastLink = "";

    /// <summary>The link with which the game was started; "" for none, and after it was announced.</summary>
    public static string StartLink { get; set; } = "";

    /// <summary>Whether friends can reach the server on which the player is.</summary>
    public static bool CanInvite => Const.LINK_DOMAIN.Length > 0;

    private static string Invitation => $"https://{Const.LINK_DOMAIN}/?";

    private static string DeepLink => $"http://{(Const.is_dev ? Const.WEB_HOST_DEV : Const.WEB_HOST)}/vemo/deeplink/?uuid=";

    /// <summary>The player's invitation link.</summary>
    public static string getDynamicLink(string refId)
    {
        var inner = DeepLink.Replace("/", "%2F").Replace("?", "%3F").Replace("=", "%3D");
        return $"{Invitation}afl=&amv=0&apn={Const.APP_ID}&ibi={Const.APP_ID}&isi={Const.STORE_ID}&efr=1&link={inner}{refId}";
    }

    /// <summary>
    /// Announces the invitation in a text, if there is one. The rest of the text, which may be private, is ignored.
    /// </summary>
    /// <returns>Whether the text contains one.</returns>
    public bool OnDynamicLink(string text)
    {
        if (FindDeepLink(text) is not { } link)
            return false;
        if (link == lastLink)
            return true;
        lastLink = link;
        Log.Info($"Received dynamic link {link}");
        EventManager.TriggerEvent("onDynamicLinkReceived", new SimpleEventParam { name = link });
        return true;
    }

    protected override void OnFocus(bool focused)
    {
        if (focused)
            OnDynamicLink(Device.Clipboard);
    }

    private void ReceiveStartLink()
    {
        if (StartLink.Length == 0)
            OnDynamicLink(Device.Clipboard);
        else if (!OnDynamicLink(StartLink))
            Log.Warn("The game was started with a link that is no invitation.");
        StartLink = "";
    }

    /// <summary>Finds the deep link to the game, by itself or inside of an invitation link.</summary>
    private static string? FindDeepLink(string text)
    {
        foreach (var word in text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            var isInvitation = word.StartsWith(Invitation, StringComparison.OrdinalIgnoreCase);
            var inner = isInvitation ? word.IndexOf("&link=", StringComparison.Ordinal) : -1;
            var link = inner > 0 ? Uri.UnescapeDataString(word[(inner + "&link=".Length)..]) : word;
            if (link.StartsWith(DeepLink, StringComparison.OrdinalIgnoreCase) && link.Length > DeepLink.Length)
                return link;
        }
        return null;
    }
}
