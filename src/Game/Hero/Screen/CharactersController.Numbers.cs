namespace Game;

/// <summary>Attack, health and the stats in percent, and how another item or gem would change them.</summary>
public partial class CharactersController
{
    /// <summary>Seconds that a change can be read.</summary>
    private const float ChangeSeconds = 4;

    /// <summary>Nobody reads more changes at a glance.</summary>
    private const int MaxChanges = 4;

    /// <summary>While a change that has happened is told of.</summary>
    private Steps? changesTimer;

    public HeroFigure attack = null!;
    public HeroFigure health = null!;
    public List<HeroStatGroup> statGroups = [];
    public Template statRow = null!;

    /// <summary>The rows of all stats, by their names.</summary>
    public Dictionary<string, HeroStat> stats { get; } = [];

    /// <summary>The stats that change, wherever the player looks.</summary>
    public Node changes = null!;

    public Template changeRow = null!;

    /// <summary>Tells how many more there are.</summary>
    public Template changesLeft = null!;

    /// <summary>All that the hero has in percent, as he goes into a fight: from his things, and from his powers.</summary>
    private CharacterExtVars Percents
    {
        get
        {
            var all = Misc.getAmpVars(characterData.amp_data);
            foreach (var stat in Fields.Of<CharacterExtVars>()) all.Add(stat.Name, (float)stat.Get(playerParams.ext_vars)!);
            return all;
        }
    }

    /// <summary>
    /// Shows what would change with this item in place of the worn one, or with this gem in one of its sockets. The worn
    /// item itself without a gem clears it all.
    /// </summary>
    public void ShowCompareSlotItem(CharacterItemData itemData, int indexSlot, GemItemData? bindGemData)
    {
        StopChangesTimer();
        var worn = getWearedItemBySlotType(itemData.slottype);
        var change = new CharacterExtVars();
        AddGems(change, itemData, 1);
        AddGems(change, worn, -1);
        if (bindGemData != null)
        {
            AddGem(change, bindGemData, 1);
            if (indexSlot < itemData.gems.vars.Count) AddGem(change, characterData.gemsData?.GetById(itemData.gems.vars[indexSlot].id), -1);
        }
        AddVars(change, worn, -1);
        AddVars(change, itemData, 1);
        change.UpdateResistAll();

        var (own, percent) = (playerParams.base_vars, Percents);
        var value = itemData.id == worn.id ? 0 : itemData.value - worn.value;
        var attacks = Misc.getSlotType(itemData.slottype) == "attack";
        attack.difference.value = GetDifference((int)own.attack, attacks ? value : 0, percent.attack, change.attack);
        health.difference.value = GetDifference((int)own.health, attacks ? 0 : value, percent.health, change.health);
        ShowStats(percent, (row, stat) => (float)stat.Get(change)!);
    }

    public void showStatHint(Node figure) => HintController.showStatHint(figure);

    /// <param name="changed">The player is told for a while what has become better or worse.</param>
    private void ShowNumbers(bool changed = false)
    {
        StopChangesTimer();
        var (own, percent) = (playerParams.base_vars, Percents);
        attack.Show(Full((int)own.attack, percent.attack), changed);
        health.Show(Full((int)own.health, percent.health), changed);
        ShowStats(percent, (row, stat) => changed ? (float)stat.Get(percent)! - row.value : 0);
        if (changed) StartChangesTimer();
    }

    private void StartChangesTimer() => changesTimer = Run(async steps =>
    {
        await steps.Seconds(ChangeSeconds);
        ShowNumbers();
    });

    private void StopChangesTimer()
    {
        changesTimer?.Stop();
        changesTimer = null;
    }

    /// <param name="change">By how much a stat changes, for a row that still shows its old value.</param>
    private void ShowStats(CharacterExtVars values, Func<HeroStat, Field, float> change)
    {
        if (stats.Count == 0) CreateStats();
        var changed = new List<HeroStat>();
        foreach (var stat in Fields.Of<CharacterExtVars>())
        {
            var row = stats[stat.Name];
            row.Show((float)stat.Get(values)!, change(row, stat));
            if (row.difference.Node.Active) changed.Add(row);
        }
        foreach (var group in statGroups) group.Refresh();
        ShowChanges(changed);
    }

    private void CreateStats()
    {
        foreach (var group in statGroups)
            foreach (var name in group.stats.Split(' '))
                (stats[name] = statRow.Create<HeroStat>(group.rows)!).SetStat(name);
    }

    /// <summary>Of many, the largest are told, and how many more there are.</summary>
    private void ShowChanges(List<HeroStat> changed)
    {
        changes.DestroyChildren();
        var shown = changed.Count <= MaxChanges ? changed : changed.OrderByDescending(static row => MathF.Abs(row.difference.value)).Take(MaxChanges - 1).ToList();
        foreach (var row in shown)
        {
            var told = changeRow.Create(changes);
            told.Child<Image>("Icon")!.Sprite = row.icon.Sprite;
            told.Child<Change>("Change")!.value = row.difference.value;
        }
        if (shown.Count < changed.Count) changesLeft.Create<Label>(changes)!.Text = $"+{changed.Count - shown.Count}";
    }

    private int GetDifference(int value, int more, float percent, float morePercent) => Full(value + more, percent + morePercent) - Full(value, percent);

    /// <summary>With what the percent makes of it. Another hero's counts as a whole number.</summary>
    private int Full(int value, float percent)
    {
        if (!isMy) percent = MathF.Truncate(percent);
        // For the formula 0 stands for the player's own percent.
        return percent == 0 ? value : value + Misc.getAttackIncValue(value, percent);
    }

    private void AddGems(CharacterExtVars sum, CharacterItemData item, int sign)
    {
        foreach (var socket in item.gems.vars) AddGem(sum, characterData.gemsData?.GetById(socket.id), sign);
    }

    private static void AddGem(CharacterExtVars sum, GemItemData? gem, int sign)
    {
        if (gem != null) sum.Add(gem.keyword, sign * AppSettings.gems.GetSkillPercent(gem));
    }

    private static void AddVars(CharacterExtVars sum, CharacterItemData item, int sign)
    {
        foreach (var stat in item.ext_vars.vars ?? []) sum.Add(stat.name, sign * stat.value);
    }
}
