namespace Game;

/// <summary>What the tutorial guide hears from the map, and which levels it allows.</summary>
public partial class CampaignController
{
    private Node? hand;

    /// <summary>0 all levels can be fought, 1 only the current one, 2 only the first bonus level.</summary>
    public int allowLevelOnly { get; private set; }

    /// <summary>The player can only go back.</summary>
    public bool isBackButtonOnly { get; private set; }

    public bool startGuide(SettingsGuideItem step)
    {
        switch (step.path)
        {
            case "CampaignPopup,Current_level": return lockCurrentLevel(lockBonusLevel: false);
            case "CampaignPopup,Current_bonus_level": return lockCurrentLevel(lockBonusLevel: true);
            case "CampaignPopup,ButtonBack": return lockAllLevels();
            default: return false;
        }
    }

    public bool lockCurrentLevel(bool lockBonusLevel)
    {
        var mark = lockBonusLevel ? firstBonusLevel : currentCampaignItem is { } level ? marks[level.id] : null;
        if (mark is not { isReady: true }) return false;
        allowLevelOnly = lockBonusLevel ? 2 : 1;
        // The hand reaches over the levels nearby.
        mark.Node.Order = 1;
        Point(mark.handSlot);
        scroller.scrollToCurrent(mark.Node, setImmediately: false);
        return true;
    }

    public bool lockAllLevels()
    {
        (allowLevelOnly, isBackButtonOnly) = (0, true);
        Point(Node.Find("Back")!);
        return true;
    }

    private void Point(Node place)
    {
        hand?.Destroy();
        hand = GuideArrowPopup.Point(place, "RightBottom");
    }

    /// <summary>The player has done what the guide wanted, and can do again what he likes.</summary>
    private void EndGuide()
    {
        if (allowLevelOnly == 0 && !isBackButtonOnly) return;
        (allowLevelOnly, isBackButtonOnly) = (0, false);
        hand?.Destroy();
        GuideController.Instance?.setGuideDone();
    }

    private bool IsLocked(CampaignItem? level) =>
        isBackButtonOnly || (allowLevelOnly == 1 && level != currentCampaignItem) || (allowLevelOnly == 2 && level != firstBonusLevel?.level);

    private void ShowGuide()
    {
        if (GuideController.Instance is not { } guide) return;
        var row = GetPopupConfig();
        if (guide.doNextGuideStep(row)) return;
        if (currentCampaignItem is not { } level)
        {
            guide.doGuide(row, "campaign_done", $"C{Const.MAX_CAMPAIGN_LEVEL}");
            return;
        }
        // On the way to the third level there may be a golden surprise.
        if (level.id != "C3" || firstBonusLevel?.level.id != "B1") guide.doGuide(row, "campaign_enter", level.id);
        else if (firstBonusLevel.isReady) guide.doGuide(row, "campaign_enter", "B1");
        if (LocalStorageController.settings.GetText("Battle_result").Split(',') is ["campaign", var lost, "lose"]) guide.doGuide(row, "campaign_lose", lost);
    }
}
