namespace Game.Modes;

/// <summary>One level of the campaign map.</summary>
public class CampaignItem
{
    /// <summary>"C" and a number for a main level, "B" and a number for a bonus level.</summary>
    public string id = "";
    public bool boss;
    public int episode;
    public string location = "";
    public string skin = "";
    public string rewards = "";
    public int crystals;
    public int coins;
    public int repeat_coins;
}
