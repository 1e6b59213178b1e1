namespace Game.Hero;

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
