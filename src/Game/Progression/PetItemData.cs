namespace Game.Progression;

public class PetItemData
{
    public int stamp;
    public string key = "";
    public string rarity = "";
    public int level;
    public bool is_wearing;
    public bool is_new;
    public bool allowWear = true;
}
