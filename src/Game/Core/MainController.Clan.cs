using Engine;
using Engine.Records;
using Game.Server;
using Game.Social;
using Game.Ui;

namespace Game.Core;

/// <summary>What happens in the player's clan while other things are on the screen.</summary>
public partial class MainController
{
    private static readonly PopupType[] clanScreens =
    [
        PopupType.CLAN_SEARCH, PopupType.CLAN_EDIT, PopupType.MY_CLAN_INFO, PopupType.CLAN_CHESTS, PopupType.ENEMY_CLAN_INFO,
        PopupType.CLAN_ICON, PopupType.FLAG_SELECT,
    ];

    private static readonly PopupType[] clanlessScreens =
        [PopupType.CLAN_EDIT, PopupType.ENEMY_CLAN_INFO, PopupType.CLAN_ICON, PopupType.FLAG_SELECT, PopupType.CLANLIST];

    private static bool IsInClan => AppData.profileData.clan.id > 0;

    private static bool IsClanOpen => Screens.GetPopup(PopupType.CLAN) != null;

    /// <summary>The clan chat is asked for news all the time; the timer hangs on the main screen's clan button.</summary>
    public void startClanChatRefresh(float interval) =>
        MainScreen?.buttonClan.Node.GetOrAdd<AppTimer>().timerStart(interval, clanChatRefresh);

    public void stopClanChatRefresh() => MainScreen?.buttonClan.Node.Get<AppTimer>()?.timerStop();

    public void clanChatRefresh() => Ask("fetchNewMessages", "clans/msg_offset", new()
    {
        ["new"] = "1",
        ["offset"] = LocalStorageController.settings.GetInt("ClanLastCmsId").ToString(),
    });

    private static void onClanDataChanged(ISimpleEventParam? evtParam)
    {
        if (evtParam is not ClanDataEventParam { clanData: { } changed }) return;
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
        ShowNews("clan");
    }

    /// <summary>Switches a red dot on.</summary>
    private static void ShowNews(string name) =>
        EventManager.TriggerEvent("onIndicatorState", new IndicatorStateEventParam { name = name, isOn = true });

    /// <summary>A push message of the clan.</summary>
    private void onClanNotification(ISimpleEventParam? evtParam)
    {
        if (!initialized || evtParam is not NotificationEventParam news) return;
        Log.Info($"Received: {news.keyword}");
        switch (news.keyword)
        {
            case "Clan_chest_ready":
                AppData.profileData.clan.chest.complete = true;
                MainScreen?.updateClanButton();
                break;
            case "Clan_invitation":
                ShowNews("clan");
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

    private void React(ClanActionData action)
    {
        switch (action.type)
        {
            case "kick":
                AppData.profileData.clan = new ClanProfileData();
                Screens.ClosePopup(PopupType.CLAN);
                foreach (var kind in clanScreens) Screens.ClosePopup(kind, forced: true);
                MainScreen?.updateClanButton();
                break;
            case "energy":
                if (!IsClanOpen) ShowNews("clan");
                if (action.prf_id_to == AppData.myId) updateMyEnergy();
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
