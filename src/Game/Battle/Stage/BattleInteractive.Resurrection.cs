namespace Game;

/// <summary>The hero's second life.</summary>
public partial class BattleInteractive
{
    public ResurrectPanel? resurrectPanel;

    private void doResurrectAnimation()
    {
        (heals[0].step, heals[0].stepsCount, heals[0].value) = (0, 1, playerController_1.hpMax * AppSettings.battle.batt_resurrect_prcnt / 100);
        // The animation reports "heal", and then "resurrected".
        allowEvents = true;
        playerController_1.doResurrect(FindEffect(skyWeapons, "resurrect_drone"));
    }

    /// <summary>The fight goes on with the hero's strike.</summary>
    private void ContinueFight()
    {
        resurrected = true;
        playActionButtons();
        playerController_1.resurrectDone();
        playerController_2.stopAllAnimations();
        (gameStarted, finished, battleStepData, hitPlayerIdx) = (true, false, null, 0);
        RestoreFastMode();
    }
}
