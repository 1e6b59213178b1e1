namespace Game;

/// <summary>Carries out a step that has started: opens a dialog, a hand or another screen.</summary>
public partial class GuideController
{
    public void showIntro(string layout) => Open(PopupType.INTRO, new IntroOpenData(layout), caller: null);

    public void showDialog(SettingsGuideItem item, ConfigPopup? parentPopupData) =>
        Open(PopupType.GUIDE_DIALOG, new GuideDialogOpenData(item, parentPopupData), parentPopupData);

    /// <summary>Lets the player tap only this button.</summary>
    public void showArrow(Node target, string pointer, ConfigPopup? parentPopupData) =>
        Open(PopupType.GUIDE_ARROW, new GuideArrowOpenData(target, pointer), parentPopupData);

    /// <summary>
    /// Ends the step and starts the next one, before the screen below the dialog is shown and could start another.
    /// </summary>
    public void EndDialog(CharDialog popup) => Screens.OpenTogether(() =>
    {
        setGuideDone();
        popup.Close(forced: true);
        doNextGuideStep(popup.parentPopupData);
    });

    /// <summary>Ends the step. The screen that the button opens asks for the next one.</summary>
    public void EndArrow(GuideArrowPopup popup)
    {
        setGuideDone();
        popup.Close(forced: true);
    }

    /// <summary>Returns whether a screen was opened that will end the step.</summary>
    private bool Perform(SettingsGuideItem step, ConfigPopup? caller)
    {
        stepScreen = null;
        switch (step.type)
        {
            case "dialog" when step.prefab.StartsWith("Intro_"):
                if (step.prefab == "Intro_1")
                    StatMyTracker.RegistrationEvent(AppData.myId.ToString());
                showIntro(step.prefab);
                break;
            case "dialog" when step.prefab == "CharDialog":
                showDialog(step, caller);
                break;
            case "arrow":
                Point(step, caller);
                break;
            case "change_nick":
                stepScreen = Screens.Open(PopupType.SELECT_NICK);
                break;
            case "rate":
                // There is no feedback from the browser, so the step ends at once.
                Popups.showRatePopup();
                break;
            case "target":
                stepScreen = caller == null ? null : Screens.GetDataPopup(caller.popupType);
                EventManager.TriggerEvent("showGuideTarget");
                break;
        }
        return stepScreen != null;
    }

    private void Point(SettingsGuideItem step, ConfigPopup? caller)
    {
        if (step.set_tab.Length > 0)
            Tabs.SetInitialTab(step.set_tab);
        if (GuideTargets.FindButton(step.path) is { } button)
        {
            showArrow(button, step.pointer, caller);
        }
        else if (GuideTargets.FindGuidedScreen(step.path) is { } screen)
        {
            stepScreen = screen.popupData;
            if (!((IGuidedScreen)screen).StartGuideStep(step))
                stepScreen = null;
        }
    }

    /// <summary>If the caller is a dialog, the guide's screen is forced: a normal one would hide the dialog.</summary>
    private void Open(PopupType kind, IOpenDataPopup data, ConfigPopup? caller)
    {
        if (caller is { isFullScreen: false })
            Screens.OpenForce(kind, data);
        else
            Screens.Open(kind, data);
        stepScreen = Screens.GetDataPopups(kind).FirstOrDefault();
    }
}
