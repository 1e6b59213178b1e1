namespace Game.Progression;

/// <summary>Answer of buying, raising and shuffling amplifications.</summary>
public class PlayerAmpUpgrade
{
    public int amp_id;
    public int level;
    public int crystals = -1;
    public int coins = -1;
    public int ruby = -1;
    public string rnd_amps = "";
    public bool isOffer;
}
