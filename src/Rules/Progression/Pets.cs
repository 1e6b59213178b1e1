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

/// <summary>"pets2.json": the pets.</summary>
public class SettingsPets
{
    public List<SettingsPetItem> items = [];
}

public class SettingsPetItem
{
    public string keyword = "";
    public string rarity = "";
    public int max_lvl;
    /// <summary>Percent by level.</summary>
    public string[] upgrades = [];
    /// <summary>Inserted into the pet's description.</summary>
    public string[] vars = [];
}
