namespace Game.Core;

/// <summary>Energy a fight costs. The pairs hold the cost of a lost [0] and of a won fight [1].</summary>
public class SettingsEnergySpending
{
    public int[] campaign_common = [0, 0];
    public int[] campaign_bonus = [0, 0];
    public int[] campaign_boss = [0, 0];
    public int[] campaign_tm_common = [0, 0];
    public int[] campaign_tm_bonus = [0, 0];
    public int[] campaign_tm_boss = [0, 0];
    public int tournament;
    public int duel;
    public int mine;
}
