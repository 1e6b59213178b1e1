namespace Game;

/// <summary>What the tutorial guide has to be told.</summary>
public partial class MainController
{
    /// <summary>Comes with each profile, before the screens that ask the guide.</summary>
    private static void PrepareGuide(MainData data)
    {
        if (GuideController.Instance is not { } guide) return;
        guide.setGuideScenarioIdx(data.idt_scenario >= 0 ? data.idt_scenario : AppSettings.global.introdata_scenario);
        guide.getGuideProgress();
    }

    /// <summary>A new hero hears the whole story.</summary>
    private static void GuideNewHero()
    {
        GuideController.Instance?.clearGuide();
        GuideController.Instance?.doGuide(new ConfigPopup { popupType = PopupType.MAIN }, "show_intro");
    }
}
