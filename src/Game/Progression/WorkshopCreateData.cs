namespace Game.Progression;

/// <summary>A job of the workshop: none while "idle", done once no time is left.</summary>
public class WorkshopCreateData
{
    public string state = "";
    public int level;
    public int timeleft;
    public string rarity = "rare";
    public string slottype = "";
}
