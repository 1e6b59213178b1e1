namespace Game.Hero;

/// <summary>One equipment item. Every reward is shown as one too, whatever its kind.</summary>
public class CharacterItemData
{
    public int id;

    /// <summary>A skin's model word; of a reward that is no item, the key of the thing won.</summary>
    public string keyword = "";

    /// <summary>Slot word, or the kind of a reward that is no item.</summary>
    public string slottype = "";

    public string rarity = "";
    public int level = 1;

    /// <summary>The lowest hero level that may wear the item.</summary>
    public int level_wmin;

    /// <summary>Names the picture, the model part and the text.</summary>
    public string itemkey = "";

    /// <summary>Attack or health points by slot; of a reward that is no item, the amount.</summary>
    public int value;

    public bool is_new;
    public bool is_wearing;
    public int stars;
    public bool locked;
    public CharacterItemSkill skill = new();
    public CharacterItemExtVars ext_vars = new();
    public CharacterItemGems gems = new();
    public int set_id;

    // The client's own.
    public bool allowAutowear = true;
    public object? screenData;
    public bool gift;
}
