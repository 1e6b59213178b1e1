namespace Game.Social;

/// <summary>Answer of asking the clan for energy.</summary>
public class ClaimEnergyData
{
    public int cms_id;
    public int energy_stamp;
    public int energy_lim;
}
