namespace Game;

/// <summary>Which steps there are.</summary>
public partial class GuideController
{
    /// <summary>The steps that are switched on, with their numbers as they are meant.</summary>
    private static IEnumerable<SettingsGuideItem> Steps
    {
        get
        {
            foreach (var step in AppSettings.introdata.items)
            {
                if (step.state != "on") continue;
                if (step.seq_id == 0) step.seq_id = 1;
                yield return step;
            }
        }
    }

    /// <summary>A sequence that leads to a step that doesn't exist is over.</summary>
    public SettingsGuideItem? getGuideItemById(int id, int seq_id)
    {
        var step = Steps.FirstOrDefault(step => step.id == id && step.seq_id == seq_id);
        if (step == null) setSequenceDone(id);
        return step;
    }

    /// <summary>A sequence that waits for another screen leaves its trigger to the ones after it.</summary>
    public SettingsGuideItem? getGuideItemByTrigger(string trigger, string value)
    {
        var level = AppData.profileData.profile.level;
        return Steps.FirstOrDefault(step => step.trigger == trigger && (step.value.Length == 0 || step.value == value)
            && step.min_level <= level && (step.max_level == 0 || level <= step.max_level) && !isGuideDone(step) && !givenUp.Contains(step.id) && !stepsDone.Contains(Key(step)) && IsWayOpen(step));
    }

    /// <summary>Nobody is sent on a way that ends before a screen that hasn't been built.</summary>
    private static bool IsWayOpen(SettingsGuideItem first) =>
        Steps.Where(step => step.id == first.id && step.seq_id > first.seq_id)
            .All(static step => !Enum.TryParse<PopupType>(step.parent_popup, ignoreCase: true, out var screen) || Screens.Has(screen));
}

public class GuideDialogOpenData(SettingsGuideItem settings, ConfigPopup? parentPopupData) : OpenDataPopup
{
    public SettingsGuideItem settings = settings;

    /// <summary>The screen on which the guide began to speak.</summary>
    public ConfigPopup? parentPopupData = parentPopupData;
}
