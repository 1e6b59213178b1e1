namespace Balance;

/// <summary>Resources that a player earns and spends in a day.</summary>
internal sealed class Ledger
{
    private static readonly Dictionary<string, string> UseNames = new()
    {
        ["hero/upgrade_item"] = "stars",
        ["hero/upgrade_rune"] = "runes",
        ["hero/upgrade_pet"] = "pets",
        ["hero/create_item"] = "crafting",
        ["hero/melt_parts"] = "melting",
        ["hero/upgrade_amp"] = "powers",
        ["hero/create_gem"] = "gems",
        ["hero/upgrade_gem"] = "gems",
        ["hero/merge_gems"] = "gems",
        ["hero/unbind_gem"] = "gems",
        ["talents/upgrade"] = "talents",
        ["shop2/chest_buy"] = "chests",
        ["main/buy_wopp_base"] = "weaker enemies",
        ["main/energy_refill_new"] = "energy",
        ["event_fortune_wheel/wheel_spin"] = "the wheel",
        ["campaign/speedup_tmc"] = "the time machine",
        ["mine/set_key"] = "the mine",
    };

    public Dictionary<string, int> Earned { get; } = [];

    public Dictionary<(string Resource, string Use), int> Spent { get; } = [];

    public void Add(string path, IEnumerable<(string Name, int Amount)> before, IEnumerable<(string Name, int Amount)> after)
    {
        var use = UseNames.GetValueOrDefault(path, path);
        foreach (var ((name, old), (_, amount)) in before.Zip(after))
            if (amount > old)
                Earned[name] = Earned.GetValueOrDefault(name) + amount - old;
            else if (amount < old)
                Spent[(name, use)] = Spent.GetValueOrDefault((name, use)) + old - amount;
    }
}
