namespace Game;

/// <summary>What the player and the guide do during a fight. The classes of these controls decide what happens.</summary>
public partial class BattleInteractive
{
    public void toggleFastMode(Node? sender)
    {
        if (lessons.IsOn)
            HintsController.Toast("Intro.Hint");
        else
            setFastMode(!speed.fastMode);
    }

    /// <summary>Starts a step of the guide that waits for a tap in the fight. False if that isn't possible now.</summary>
    public bool showGuideArrow(SettingsGuideItem step) => lessons.Start(step, onGuideDoneAction);

    private void onGuideDoneAction()
    {
        lessons.End();
        GuideController.Instance?.setGuideDone();
        GuideController.Instance?.doNextGuideStep(FightLessons.GuideConfig);
    }

    private void setFastMode(bool isOn) => speed.SetFastMode(isOn);

    private void playActionButtons() => bombAndPotion.StartButtons();

    private void stopActionButtons() => bombAndPotion.StopButtons();

    private void decActionButtonsCharge() => bombAndPotion.ReduceCharge();

    private void createInteractiveBonuses() => bonuses.SetUp(battleData.bonus);

    private void addBonusToScene() => bonuses.ShowNext(onReady: () => lessons.TryTeach("bonus_ready"));

    private void onBonusCollected(BonusCollectedEventParam collected)
    {
        var rewards = battleData.collectedBonuses;
        switch ((BonusItem.BONUS_TYPES)collected.bonusType)
        {
            case BonusItem.BONUS_TYPES.coins:
                rewards.coins += collected.value;
                break;
            case BonusItem.BONUS_TYPES.ruby:
                rewards.ruby += collected.value;
                break;
            case BonusItem.BONUS_TYPES.energy:
                rewards.energy += collected.value;
                break;
            case BonusItem.BONUS_TYPES.healing or BonusItem.BONUS_TYPES.lightning:
                doPlayerAction($"bonus_{(BonusItem.BONUS_TYPES)collected.bonusType}", level: 2, collected.value);
                break;
        }
    }

    private void doPlayerAction(string actionName, int level, float value) => bombAndPotion.Use(actionName, level, value);
}
