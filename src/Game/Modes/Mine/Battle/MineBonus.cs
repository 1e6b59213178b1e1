namespace Game;

/// <summary>What a bot of the mine has dropped. It lies there until it is tapped, or rolls away.</summary>
public class MineBonus : BonusItem
{
    protected override string RequestPath => "mine/take_bonus";

    /// <summary>It comes with the battle's award.</summary>
    protected override string ImmediateGain => "";

    protected override float LifetimeSeconds => AppSettings.gems.mine_bonus_idle;

    protected override void Move() { }
}
