using Game.Shop;

namespace Game.Progression;

/// <summary>Answer of raising a talent and of resetting them all; without points used, nothing has changed.</summary>
public class PlayerTalentUpgrade
{
    public int used_pts = -1;
    public int left_pts;
    public int level;
    public int coins = -1;
    public int ruby = -1;
    public EnergyData? energy;
}
