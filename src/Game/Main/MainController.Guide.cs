namespace Game;

/// <summary>Prepares the guide for a player.</summary>
public partial class MainController
{
    /// <summary>Called with each profile, before any screen asks the guide.</summary>
    private static void PrepareGuide(MainData data)
    {
        if (GuideController.Instance is not { } guide)
            return;
        guide.setGuideScenarioIdx(data.idt_scenario >= 0 ? data.idt_scenario : AppSettings.global.introdata_scenario);
        guide.getGuideProgress();
    }

    /// <summary>Starts the whole guide for a new hero.</summary>
    private static void GuideNewHero()
    {
        GuideController.Instance?.clearGuide();
        GuideController.Instance?.doGuide(new ConfigPopup { popupType = PopupType.MAIN }, "show_intro");
    }
}
