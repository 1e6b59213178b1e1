namespace Game;

public partial class BattleInteractive
{
    private void playActionButtons() { }
    private void stopActionButtons() { }
    private void decActionButtonsCharge() { }
    private void HealPart(AnimationEventParam happening) { }
    private void AttackPart(AnimationEventParam happening, BattleStep step) { }
}
