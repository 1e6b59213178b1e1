using System.Globalization;

namespace LocalServer;

/// <summary>
/// Writes what a player gets into an answer, where the game looks for it: in a field of its own if the answer has one that
/// is still free, else in its list of rewards. An answer with room for neither is an error of whoever chose it.
/// </summary>
/// <param name="answer">Null when nothing is to be told.</param>
internal sealed class RewardWriter(object? answer)
{
    private static readonly string[] ListNames = ["rewards", "out_goods", "awards", "resources"];

    /// <summary>An amount of something that is counted.</summary>
    public void AddAmount(string kind, int amount)
    {
        if (Find(kind + "_add") is { } field)
            field.Set(answer!, (int)field.Get(answer!)! + amount);
        else if (!kind.StartsWith("parts_") || !TrySet("part", new ShopPartItem { key = kind, add = amount }))
            AddToList(kind, Text(amount));
    }

    /// <summary>A thing that the game knows by its key.</summary>
    public void AddKey(string kind, string key)
    {
        if (!TrySet(kind, key))
            AddToList(kind, key);
    }

    public void AddEnergy(int amount, EnergyData energy)
    {
        AddAmount("energy", amount);
        Find("energy")?.Set(answer!, energy);
    }

    public void AddPremium(int secondsLeft, int days)
    {
        if (TrySet("premium_exp", secondsLeft))
            Find("premium_days")!.Set(answer!, days);
        else
            AddToList("premium", "", new DailyBonusItem { premium_exp = secondsLeft, premium_days = days });
    }

    /// <summary>A boost of "attack" or "health".</summary>
    public void AddBoost(string stat, int percent, int days)
    {
        if (TrySet(stat, percent))
            Find(stat + "_days")!.Set(answer!, days);
        else
            AddToList(stat, "", stat == "attack"
                ? new DailyBonusItem { attack_value = percent, attack_days = days }
                : new DailyBonusItem { health_value = percent, health_days = days });
    }

    public void AddChest(string chest, List<CharacterItemData> items)
    {
        if (TrySet("chest", chest))
            Find("chest_items")!.Set(answer!, items);
        else
            AddToList("chest", "", new DailyBonusItem { chest = chest, chest_items = items });
    }

    public void AddItem(CharacterItemData item)
    {
        if (!TrySet("win_item", new List<CharacterItemData> { item }))
            AddToList("item", "", new AwardItemsData { items = [item] });
    }

    public void AddGem(GemItemData gem)
    {
        if (!TrySet("gem", gem))
            AddToList("gem", gem.keyword, gem);
    }

    public void AddToList(string kind, string value, object? detail = null)
    {
        if (answer == null)
            return;
        var list = Array.Find(ListNames, name => Find(name) != null) ?? throw new InvalidOperationException($"{answer.GetType().Name} can't tell of \"{kind}\".");
        answer.GetValue<List<CollectedAwardsItem>>(list)!.Add(new() { type = kind, value = value, data = detail == null ? "" : Json.Write(detail) });
    }

    /// <summary>Does it if the answer has such a field, and nothing in it yet.</summary>
    private bool TrySet(string name, object value)
    {
        if (Find(name) is not { } field || !field.Type.IsInstanceOfType(value) || field.Get(answer!) is not (null or "" or 0))
            return false;
        field.Set(answer!, value);
        return true;
    }

    private Field? Find(string name) => answer != null && Fields.Of(answer.GetType()).TryFind(name, out var field) ? field : null;

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
