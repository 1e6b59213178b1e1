namespace Game;

/// <summary>Starts music and a step of the guide when certain screens open or close.</summary>
public partial class MainController
{
    /// <summary>Called when a screen was shown or is closing. Screens are recognised by the names of their nodes.</summary>
    private static void onPopupOpen(PopupEventParam change)
    {
        if (change.popup is not { } screen || change.state == PopupStates.Init)
            return;
        var shown = change.state == PopupStates.Show;
        if (shown)
            StatMyTracker.CustomEvent("popup_open", screen.Name);
        if (!shown && screen.Name == "SelectNickPopup")
            GuideController.Instance?.doGuide(new ConfigPopup { popupType = PopupType.TOURNAMENT }, "change_nick");

        if (screen.Name == "DuelPopup")
            SoundManager.Instance?.PlayMusic(shown ? "Music/Music_GetReady" : MainMusic, loop: true);
        else if (screen.Name.Contains("IntroPopup_"))
            SoundManager.Instance?.PlayMusic(shown ? "Music/Music_Intro_1" : MainMusic, loop: !shown);
    }
}
