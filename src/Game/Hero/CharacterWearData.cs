namespace Game.Hero;

/// <summary>Answer of wearing an item.</summary>
public class CharacterWearData
{
    /// <summary>The item that left the slot, 0 when it was empty.</summary>
    public int prev_item;

    public int idWear;
}
