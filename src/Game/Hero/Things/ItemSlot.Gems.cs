namespace Game;

/// <summary>A cell can hold a stack of equal gems, of which it shows the first.</summary>
public partial class ItemSlot
{
    private readonly List<GemItemData> gems = [];

    public GemItemData? gemData => gems.Count > 0 ? gems[0] : null;

    public int CountGems => gems.Count;

    /// <summary>Gems that aren't in a socket.</summary>
    public int CountFreeGems => gems.Count(static gem => !gem.is_binded);

    public void AddGemData(GemItemData gem) => SetGems([.. gems, gem]);

    /// <summary>Replaces the cell's content with a stack.</summary>
    public void SetGems(List<GemItemData> stack)
    {
        ClearGems();
        gems.AddRange(stack);
        SetKind(ItemLookKind.gem, isNewThing: false, isLocked: false);
        UpdateStack();
    }

    public bool FindGem(int id) => gems.Exists(gem => gem.id == id);

    /// <summary>Removes gems that the player no longer has, and those that are in a socket now.</summary>
    /// <returns>False if none is left.</returns>
    public bool RemoveUsedGems()
    {
        gems.RemoveAll(static gem => AppData.gems.GetById(gem.id) is not { is_binded: false });
        UpdateStack();
        return gems.Count > 0;
    }

    public GemItemData? GetGemUnbinded() => gems.Find(static gem => !gem.is_binded);

    public void ClearGems() => gems.Clear();

    /// <summary>Updates the cell after gems of the stack were put into sockets or taken out.</summary>
    public void UpdateStack()
    {
        if (gems.Count == 0)
            return;
        weared = CountFreeGems == 0;
        isNew = gems.Exists(static gem => gem.is_new);
        look?.Show(this);
    }
}
