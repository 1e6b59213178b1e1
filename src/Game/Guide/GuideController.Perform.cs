namespace Game;

/// <summary>What becomes of a step that has started: a dialog, a hand, another screen.</summary>
public partial class GuideController
{
    public void showIntro(string layout) => Open(PopupType.INTRO, new IntroOpenData(layout), null);

    public void showDialog(SettingsGuideItem item, ConfigPopup? parentPopupData) =>
        Open(PopupType.GUIDE_DIALOG, new GuideDialogOpenData(item, parentPopupData), parentPopupData);

    /// <summary>Lets the player press this button only.</summary>
    public void showArrow(Node target, string pointer, ConfigPopup? parentPopupData) =>
        Open(PopupType.GUIDE_ARROW, new GuideArrowOpenData(target, pointer), parentPopupData);

    /// <summary>What lay below the dialog may want to begin a step when it appears again, so the next one comes first.</summary>
    public void EndDialog(CharDialog popup) => Screens.OpenTogether(() =>
    {
        setGuideDone();
        popup.Close(forced: true);
        doNextGuideStep(popup.parentPopupData);
    });

    /// <summary>The next step is asked for by the screen that the button opens.</summary>
    public void EndArrow(GuideArrowPopup popup)
    {
        setGuideDone();
        popup.Close(forced: true);
    }

    /// <summary>Returns whether something now goes on that will finish the step.</summary>
    private bool Perform(SettingsGuideItem step, ConfigPopup? caller)
    {
        performer = null;
        switch (step.type)
        {
            case "dialog" when step.prefab.StartsWith("Intro_"):
                if (step.prefab == "Intro_1") StatMyTracker.RegistrationEvent(AppData.myId.ToString());
                showIntro(step.prefab);
                break;
            case "dialog" when step.prefab == "CharDialog":
                showDialog(step, caller);
                break;
            case "arrow":
                Point(step, caller);
                break;
            case "change_nick":
                performer = Screens.Open(PopupType.SELECT_NICK);
                break;
            case "rate":
                // Nothing more is heard of it: the step is over at once.
                Popups.showRatePopup();
                break;
            case "target":
                performer = caller == null ? null : Screens.GetDataPopup(caller.popupType);
                EventManager.TriggerEvent("showGuideTarget");
                break;
        }
        return performer != null;
    }

    private void Point(SettingsGuideItem step, ConfigPopup? caller)
    {
        if (step.set_tab.Length > 0) Tabs.SetInitialTab(step.set_tab);
        if (GuideTargets.findButton(step.path) is { } button)
        {
            showArrow(button, step.pointer, caller);
        }
        else if (GuideTargets.findGuidedScreen(step.path) is { } screen)
        {
            performer = screen.popupData;
            if (!((IGuidedScreen)screen).StartGuideStep(step)) performer = null;
        }
    }

    /// <summary>Over a dialog the guide's screens stand outside of the stack, or they would put it away.</summary>
    private void Open(PopupType kind, IOpenDataPopup data, ConfigPopup? caller)
    {
        if (caller is { isFullScreen: false }) Screens.OpenForce(kind, data);
        else Screens.Open(kind, data);
        performer = Screens.GetDataPopups(kind).FirstOrDefault();
    }
}
