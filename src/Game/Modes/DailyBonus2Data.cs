namespace Game.Modes;

public class DailyBonus2Data
{
    /// <summary>Today's number in the cycle, 0 without a daily bonus.</summary>
    public int day;

    public bool collected = true;
    public int collect_cnt;
    public bool mega;
    public int exp_time;
}
