namespace Rules;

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

public class HirePetPetData
{
    public string pet = "";
    public string prev_pet = "";
}

public class DismissPetData
{
    public string pet = "";
}

public class ClearNewPetData
{
    public bool done;
    public string key = "";
}

public class SettingsPets
{
    public List<SettingsPetItem> items = [];
}

public class SettingsPetItem
{
    public string keyword = "";
    public string rarity = "";
    public int max_lvl;
    /// <summary>Value at each level, in percent.</summary>
    public string[] upgrades = [];
    /// <summary>
    /// Element of the pet's strikes, and number of the owner's strikes between two of them. The description shows them, too.
    /// </summary>
    public string[] vars = [];
}
