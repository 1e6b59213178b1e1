namespace Rules;

/// <summary>
/// A player's gems, found by id and sorted: higher rarities first, then the kinds in their order, then higher levels.
/// Changes that name a gem the player doesn't have change nothing.
/// </summary>
public class GemsHandlerData
{
    private readonly Dictionary<int, GemItemData> _gemsDic = [];
    private List<GemItemData> _gems = [];

    /// <summary>The list itself is kept and sorted, so whoever gave it sees the same gems.</summary>
    public GemsHandlerData(List<GemItemData>? gems) => this.gems = gems ?? [];

    public List<GemItemData> gems
    {
        get => _gems;
        set
        {
            _gems = value;
            GemsSort();
            CreateDictionary();
        }
    }

    public void GemsSort()
    {
        // Screens look at the gems while they change; equal gems must not trade places under them.
        var sorted = _gems.OrderBy(SortKey).ToList();
        _gems.Clear();
        _gems.AddRange(sorted);
    }

    public GemItemData? GetById(int id) => _gemsDic.GetValueOrDefault(id);

    public List<GemItemData> GetFreeByName(string keyword) => _gems.FindAll(gem => !gem.is_binded && gem.keyword == keyword);

    public bool HasFree(string keyword) => _gems.Exists(gem => !gem.is_binded && gem.keyword == keyword);

    /// <summary>The free gems just like this one, which is among them if it is free itself.</summary>
    public List<GemItemData> GetFreeDuplicate(GemItemData like) => _gems.FindAll(gem =>
        !gem.is_binded && gem.keyword == like.keyword && gem.rarity == like.rarity && gem.level == like.level);

    public void Add(GemItemData gem)
    {
        _gems.Add(gem);
        _gemsDic[gem.id] = gem;
        GemsSort();
    }

    public void Remove(int id)
    {
        _gems.RemoveAll(gem => gem.id == id);
        _gemsDic.Remove(id);
    }

    /// <summary>Gives the held gem of the same id what a merge or an upgrade made of it.</summary>
    public void Upgrade(GemItemData from)
    {
        if (GetById(from.id) is { } gem)
        {
            gem.rarity = from.rarity;
            gem.level = from.level;
            gem.is_new = from.is_new;
            gem.is_binded = from.is_binded;
        }
        GemsSort();
    }

    // The two below leave the order alone: the gem stays under the player's finger.

    public void ChangeLevel(int id, int level)
    {
        if (GetById(id) is { } gem) gem.level = level;
    }

    public void DownLevel(int id, int subLevel)
    {
        if (GetById(id) is { } gem) gem.level -= subLevel;
    }

    public void Bind(int bindId, int unbindId)
    {
        if (GetById(bindId) is { } gem) gem.is_binded = true;
        Unbind(unbindId);
    }

    public void Unbind(int unbindId)
    {
        if (GetById(unbindId) is { } gem) gem.is_binded = false;
        GemsSort();
    }

    private static int SortKey(GemItemData gem) => Misc.GetGemIdx(gem.keyword) - Misc.getRarityIdx(gem.rarity) - gem.level;

    private void CreateDictionary()
    {
        _gemsDic.Clear();
        foreach (var gem in _gems) _gemsDic[gem.id] = gem;
    }
}
