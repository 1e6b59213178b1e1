namespace Game;

/// <summary>The tutorial's steps on the map, and the levels that they allow.</summary>
public partial class CampaignController
{
    private Node? hand;

    /// <summary>Levels that the tutorial allows: 0 all, 1 only the current one, 2 only the first bonus level.</summary>
    public int allowLevelOnly { get; private set; }

    /// <summary>True while the tutorial allows nothing but the back button.</summary>
    public bool isBackButtonOnly { get; private set; }

    public bool StartGuideStep(SettingsGuideItem step)
    {
        switch (step.path)
        {
            case "CampaignPopup,Current_level":
                return lockCurrentLevel(lockBonusLevel: false);
            case "CampaignPopup,Current_bonus_level":
                return lockCurrentLevel(lockBonusLevel: true);
            case "CampaignPopup,ButtonBack":
                return lockAllLevels();
            default:
                return false;
        }
    }

    public bool lockCurrentLevel(bool lockBonusLevel)
    {
        var currentMark = currentCampaignItem is { } level ? marks[level.id] : null;
        var mark = lockBonusLevel ? firstBonusLevel : currentMark;
        if (mark is not { isReady: true })
            return false;

        allowLevelOnly = lockBonusLevel ? 2 : 1;
        // The hand reaches over neighbouring levels, so this one is drawn above them.
        mark.Node.Order = 1;
        ShowHand(mark.handSlot);
        scroller.scrollToCurrent(mark.Node, setImmediately: false);
        return true;
    }

    public bool lockAllLevels()
    {
        allowLevelOnly = 0;
        isBackButtonOnly = true;
        ShowHand(Node.Find("Back")!);
        return true;
    }

    private void ShowHand(Node target)
    {
        hand?.Destroy();
        hand = GuideArrowPopup.CreateHand(target, "RightBottom");
    }

    /// <summary>Ends the tutorial's step after the player has done what it asked for.</summary>
    private void EndGuide()
    {
        if (allowLevelOnly == 0 && !isBackButtonOnly)
            return;
        allowLevelOnly = 0;
        isBackButtonOnly = false;
        hand?.Destroy();
        GuideController.Instance?.setGuideDone();
    }

    private bool IsLocked(CampaignItem? level) => isBackButtonOnly || allowLevelOnly switch
    {
        1 => level != currentCampaignItem,
        2 => level != firstBonusLevel?.level,
        _ => false,
    };

    private void ShowGuide()
    {
        if (GuideController.Instance is not { } guide)
            return;
        var row = GetPopupConfig();
        if (guide.doNextGuideStep(row))
            return;
        if (currentCampaignItem is not { } level)
        {
            guide.doGuide(row, "campaign_done", $"C{Const.MAX_CAMPAIGN_LEVEL}");
            return;
        }

        // At the third level the tutorial explains the first bonus level instead, once that can be fought.
        if (level.id != "C3" || firstBonusLevel?.level.id != "B1")
            guide.doGuide(row, "campaign_enter", level.id);
        else if (firstBonusLevel.isReady)
            guide.doGuide(row, "campaign_enter", "B1");
        if (LocalStorageController.settings.GetText("Battle_result").Split(',') is ["campaign", var lost, "lose"])
            guide.doGuide(row, "campaign_lose", lost);
    }
}
