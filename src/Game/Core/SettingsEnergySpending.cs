namespace Game.Core;

/// <summary>Energy a fight costs; in the pairs until the level is won [0] and to play it again [1].</summary>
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
