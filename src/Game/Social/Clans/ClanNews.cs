namespace Game;

/// <summary>What happens in the player's clan while other things are on the screen: push messages, and a chat that is asked for news.</summary>
public class ClanNews : Component
{
    private static readonly PopupType[] clanScreens =
    [
        PopupType.CLAN_SEARCH, PopupType.CLAN_EDIT, PopupType.MY_CLAN_INFO, PopupType.CLAN_CHESTS, PopupType.ENEMY_CLAN_INFO,
        PopupType.CLAN_ICON, PopupType.FLAG_SELECT,
    ];

    private static readonly PopupType[] clanlessScreens =
        [PopupType.CLAN_EDIT, PopupType.ENEMY_CLAN_INFO, PopupType.CLAN_ICON, PopupType.FLAG_SELECT, PopupType.CLANLIST];

    private AppTimer timer = null!;

    public static ClanNews? Instance { get; private set; }

    private static PopupManager Screens => PopupManager.Instance;

    private static ClanMainButton? Button => Screens.GetPopup<MainPopup>()?.clan;

    private static bool IsInClan => AppData.profileData.clan.id > 0;

    private static bool IsClanOpen => Screens.GetPopup(PopupType.CLAN) != null;

    public void startClanChatRefresh(float interval) => timer.timerStart(interval, clanChatRefresh);

    public void stopClanChatRefresh() => timer.timerStop();

    public void clanChatRefresh() => NetworkController.Instance?.doBackgroundRequest("fetchNewMessages", "clans/msg_offset", new()
    {
        ["new"] = "1",
        ["offset"] = LocalStorageController.settings.GetInt("ClanLastCmsId").ToString(),
    });

    protected override void OnCreate()
    {
        Instance = this;
        // It runs on while the player is anywhere else.
        timer = Node.Add<AppTimer>();
        this.ListenToAnswer("fetchNewMessages", static answer => NoteMessages(answer.Read<ClanMessagesList>().messages));
        this.ListenToAnswer("chatJoinRequestAction", answer =>
        {
            if (answer.Read<ClanActionData>().cms_id > 0) clanChatRefresh();
        });
        this.Listen<NotificationEventParam>("onClanNotification", onClanNotification);
        this.Listen<ClanDataEventParam>("onClanDataChanged", static change => onClanDataChanged(change.clanData));
        this.Listen<PopupEventParam>("onPopupOpen", onPopupOpen);
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }

    /// <summary>Who reads the chat wants to see at once what is written.</summary>
    private void onPopupOpen(PopupEventParam news)
    {
        if (news is not { popup.Name: "ClanPopup", state: not PopupStates.Init } || !IsInClan) return;
        startClanChatRefresh(news.state == PopupStates.Show && !AppData.isNotificationsEnabled
            ? Const.CLAN_CHAT_REFRESH_INTERVAL
            : Const.CLAN_CHAT_REFRESH_INTERVAL_LONG);
    }

    private static void onClanDataChanged(ClanData? changed)
    {
        if (changed == null) return;
        var clan = AppData.profileData.clan;
        (clan.id, clan.name, clan.icon) = (changed.id, changed.name, changed.icon);
    }

    private static void NoteMessages(List<ClanMessageData>? messages)
    {
        if (messages is not [var newest, ..] || IsClanOpen) return;
        if (newest.id > LocalStorageController.settings.GetInt("ClanLastCmsId")) NoteMessage(newest);
    }

    private static void NoteMessage(ClanMessageData message)
    {
        LocalStorageController.settings.Set("ClanLastCmsId", message.id);
        LocalStorageController.settings.Flush();
        ShowNews();
    }

    private static void ShowNews() => IndicatorsManager.Instance?.setIndicatorState("clan", true);

    /// <summary>A push message. Before the profile is there, nobody knows whom it concerns.</summary>
    private void onClanNotification(NotificationEventParam news)
    {
        if (Scenes.Find<MainController>() is not { initialized: true }) return;
        Log.Info($"Received: {news.keyword}");
        switch (news.keyword)
        {
            case "Clan_chest_ready":
                AppData.profileData.clan.chest.complete = true;
                Button?.updateClanButton();
                break;
            case "Clan_invitation":
                ShowNews();
                break;
            case "Clan_data" when Json.Read<ClanActionData>(news.dataStr) is { } action:
                React(action);
                break;
            case "Clan_message" when Json.Read<ClanMessageData>(news.dataStr) is { } message:
                React(message);
                break;
        }
        if (!IsInClan || AppData.isNotificationsEnabled) return;
        AppData.isNotificationsEnabled = true;
        startClanChatRefresh(Const.CLAN_CHAT_REFRESH_INTERVAL_LONG);
    }

    private static void React(ClanActionData action)
    {
        switch (action.type)
        {
            case "kick":
                AppData.profileData.clan = new ClanProfileData();
                Screens.ClosePopup(PopupType.CLAN);
                foreach (var kind in clanScreens) Screens.ClosePopup(kind, forced: true);
                Button?.updateClanButton();
                break;
            case "energy":
                if (!IsClanOpen) ShowNews();
                if (action.prf_id_to == AppData.myId) Scenes.Find<MainController>()?.updateMyEnergy();
                break;
        }
    }

    private static void React(ClanMessageData message)
    {
        if (IsInClan)
        {
            if (!IsClanOpen && message.id > 0) NoteMessage(message);
        }
        else if (message.type == "req_a")
        {
            // A clan has taken the player in.
            foreach (var kind in clanlessScreens) Screens.ClosePopup(kind, forced: true);
            Screens.Open(AppData.profileData.clan.id != 0 ? PopupType.CLAN : PopupType.CLANLIST);
        }
    }
}
