namespace Rules;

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

    /// <summary>For what it could become. What hangs on it is shared.</summary>
    public CharacterItemData Copy() => (CharacterItemData)MemberwiseClone();
}

/// <summary>The extra stats of an item, in percent.</summary>
public class CharacterItemExtVars
{
    public int count;
    public List<CharacterItemVars>? vars;

    /// <summary>The same stats as one record, for lists in the fixed stat order; the client's own.</summary>
    public CharacterExtVars? sortedVars;
}

public class CharacterItemVars
{
    public string name = "";
    public float value;
}

/// <summary>The gem sockets of an item; a socket's place in the list is its number.</summary>
public class CharacterItemGems
{
    public int count;
    public List<CharacterItemGemVars> vars = [];
}

public class CharacterItemGemVars
{
    /// <summary>The kind of gem that fits; "default" on previews, where none does.</summary>
    public string name = "";

    /// <summary>The gem in the socket, 0 when it is empty.</summary>
    public int id;
}

public class CharacterItemSkill
{
    public string? key;
    public int prcnt;
    public string? effect;
    public bool isRune;
}
