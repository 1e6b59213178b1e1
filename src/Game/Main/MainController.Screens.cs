namespace Game;

/// <summary>What accompanies screens: music, and a lesson of the guide.</summary>
public partial class MainController
{
    /// <summary>A screen was shown or has closed. Screens are known by their objects' names.</summary>
    private static void onPopupOpen(PopupEventParam news)
    {
        if (news.popup is not { } screen || news.state == PopupStates.Init) return;
        var shown = news.state == PopupStates.Show;
        if (shown) StatMyTracker.CustomEvent("popup_open", screen.Name);
        if (!shown && screen.Name == "SelectNickPopup")
            GuideController.Instance?.doGuide(new ConfigPopup { popupType = PopupType.TOURNAMENT }, "change_nick");

        if (screen.Name == "DuelPopup")
            SoundManager.Instance?.PlayMusic(shown ? "Music/Music_GetReady" : MainMusic, loop: true);
        else if (screen.Name.Contains("IntroPopup_"))
            SoundManager.Instance?.PlayMusic(shown ? "Music/Music_Intro_1" : MainMusic, loop: !shown);
    }
}
