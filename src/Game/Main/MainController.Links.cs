namespace Game;

/// <summary>Invitations that have brought the player here.</summary>
public partial class MainController
{
    private string dynamicLink = "";

    /// <summary>Only who is new to the game can have been brought here by a friend.</summary>
    private static bool IsNewPlayer => AppData.profileData.profile is { nick: "" or "Gorvin Hero", cam_id: 0 };

    private void onDynamicLinkReceived(SimpleEventParam link)
    {
        if (link.name.Length == 0) return;
        dynamicLink = link.name;
        // Before the profile is there everybody looks new.
        if (initialized) checkDynamicLink();
    }

    private void checkDynamicLink()
    {
        if (dynamicLink.Length == 0 || !IsNewPlayer) return;
        var uuid = "";
        foreach (var pair in dynamicLink[(dynamicLink.IndexOf('?') + 1)..].Split('&'))
            if (pair.Split('=') is ["uuid", { Length: > 0 } value, ..]) uuid = value;
        LogOutputHandler.sendCustomLogToServer($"DeepLink: {uuid}, {dynamicLink}");
        Ask("checkDeepLinkData", "social/check_deeplink", new() { ["uuid"] = uuid, ["link"] = dynamicLink });
    }
}
