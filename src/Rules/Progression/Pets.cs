namespace Rules;

public class PetItemData : RuneOrPet
{
    public override string Kind => "pet";

    public override string Slot => "pet";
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

public class SettingsPetItem : SettingsRuneOrPet
{
    /// <summary>
    /// Element of the pet's strikes, and number of the owner's strikes between two of them. The description shows them, too.
    /// </summary>
    public string[] vars = [];

    public override RuneOrPet Create() => new PetItemData { key = keyword, rarity = rarity };
}
