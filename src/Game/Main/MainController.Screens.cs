namespace Game;

/// <summary>What accompanies screens: music, and how often the clan's chat is asked for news.</summary>
public partial class MainController
{
    /// <summary>A screen was shown or has closed. Screens are known by their objects' names.</summary>
    private void onPopupOpen(ISimpleEventParam? evtParam)
    {
        if (evtParam is not PopupEventParam { popup: { } screen } news || news.state == PopupStates.Init) return;
        var shown = news.state == PopupStates.Show;
        if (shown) StatMyTracker.CustomEvent("popup_open", screen.Name);
        if (!shown && screen.Name == "SelectNickPopup")
            GuideController.Instance?.doGuide(new ConfigPopup { popupType = PopupType.TOURNAMENT }, "change_nick");

        if (screen.Name == "ClanPopup" && IsInClan)
            startClanChatRefresh(shown && !AppData.isNotificationsEnabled ? Const.CLAN_CHAT_REFRESH_INTERVAL : Const.CLAN_CHAT_REFRESH_INTERVAL_LONG);
        else if (screen.Name == "DuelPopup")
            SoundManager.Instance?.PlayMusic(shown ? "Music/Music_GetReady" : MainMusic, loop: true);
        else if (screen.Name.Contains("IntroPopup_"))
            SoundManager.Instance?.PlayMusic(shown ? "Music/Music_Intro_1" : MainMusic, loop: !shown);
    }
}
