namespace Game.Hero;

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
