namespace Game;

/// <summary>
/// What the guide teaches during a fight. The fight stands still until the player has tapped what is pointed at, so nothing
/// is taught unless both fighters stand, and no lesson outlives what it is about.
/// </summary>
public partial class BattleInteractive
{
    /// <summary>By this row the guide knows who asks.</summary>
    internal static readonly ConfigPopup GuideConfig = new() { popupType = PopupType.BATTLE };

    /// <summary>Lies over the fight while the guide points at something that is to be tapped.</summary>
    public Node guideShade = null!;

    /// <summary>Explains with the bomb that a charge grows stronger.</summary>
    public Node chargeText = null!;

    /// <summary>Explains with the potion that both buttons share one charge.</summary>
    public Node sharedText = null!;

    /// <summary>What is pointed at, and whether a tap on it still does something.</summary>
    private (Action Hide, Func<bool> Works)? lesson;

    private bool isGuide => lesson != null;

    private bool AreBothStanding => gameStarted && !finished && !koSlot.Active && playerController_1.hp > 0 && playerController_2.hp > 0;

    /// <summary>Begins a step of the guide that waits for a tap in the fight.</summary>
    public bool showGuideArrow(SettingsGuideItem step)
    {
        if (!AreBothStanding || isGuide) return false;
        if (playerActionButtons.Find(button => step.path == "Battle,Button" + Misc.UppercaseFirst(button.actionType)) is { chargedCount: > 0 } button)
        {
            button.showGuideButton(true, step.pointer, onGuideDoneAction);
            lesson = (() => button.showGuideButton(false), () => button.chargedCount > 0);
        }
        else if (step.path == "Battle,Bonus" && bonusItem is { Exists: true, allowed: true } bonus)
        {
            bonus.showGuideButton(true, step.pointer, onGuideDoneAction);
            lesson = (() => bonus.IfExists()?.showGuideButton(false), () => bonus is { Exists: true, allowed: true });
        }
        else
        {
            return false;
        }
        chargeText.Active = step.path == "Battle,ButtonBomb";
        sharedText.Active = step.path == "Battle,ButtonHealing";
        foreach (var other in playerActionButtons) other.isGuide = true;
        guideShade.Active = true;
        Pause(PauseReasons.Guide, true);
        return true;
    }

    private void TryTeach(string trigger, string value = "")
    {
        if (AreBothStanding) GuideController.Instance?.doGuide(GuideConfig, trigger, value);
    }

    /// <summary>The potion is shown only when all that it gives is to be seen.</summary>
    private void TryTeachButton(PlayerActionButton button)
    {
        if (button.chargedCount > 0 && button.actionType == "healing" && playerController_1.hpMax - playerController_1.hp < GetStrength("healing", button.chargedCount)) return;
        TryTeach($"action_{button.actionType}_ready", $"{button.chargedCount}");
    }

    /// <summary>The same frame may have knocked somebody out, or emptied the button.</summary>
    private void CheckLesson()
    {
        if (lesson is not { } running || (AreBothStanding && running.Works())) return;
        running.Hide();
        EndLesson();
        GuideController.Instance?.postpone();
    }

    private void onGuideDoneAction()
    {
        EndLesson();
        GuideController.Instance?.setGuideDone();
        GuideController.Instance?.doNextGuideStep(GuideConfig);
    }

    private void EndLesson()
    {
        lesson = null;
        guideShade.Active = false;
        foreach (var button in playerActionButtons) button.isGuide = false;
        Pause(PauseReasons.Guide, false);
    }
}
