namespace Game.Progression;

public class BreakToPartsData
{
    public WorkshopPartData? part;
    public int idBreak;
    public string rarity = "";
}
