namespace Game.Progression;

/// <summary>The amplifications on offer: ids joined by commas, and the seconds they stay.</summary>
public class PlayerRndAmps
{
    public string rnd_amps = "";
    public int rnd_amps_exp;
}
