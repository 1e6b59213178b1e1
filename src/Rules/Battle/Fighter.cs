using System.Globalization;
using System.Text.Json.Nodes;

namespace Rules;

/// <summary>
/// A fighter's stats and skills during a fight, as the server sends them under "players_arr". Attack and health include all
/// increases. It never changes, so that it can be used for several fights.
/// </summary>
public sealed class Fighter
{
    private static readonly FighterSkill DefaultSkill = new("push,physic", 100);

    public Fighter(CharacterBaseVars own, CharacterExtVars stats, params IEnumerable<FighterSkill> skills)
    {
        Health = own.health;
        Attack = (int)own.attack;
        Stats = stats;
        Skills = [.. skills];
        if (Skills.Length == 0)
            Skills = [DefaultSkill];
        Resist =
        [
            (int)stats.resist_physic,
            (int)stats.resist_fire,
            (int)stats.resist_ice,
            (int)stats.resist_electric,
            (int)stats.resist_poison,
        ];
    }

    public float Health { get; }

    public int Attack { get; }

    public CharacterExtVars Stats { get; }

    public FighterSkill[] Skills { get; }

    /// <summary>In the order of <see cref="FighterRune.Names"/>.</summary>
    public FighterRune[] Runes { get; init; } = [];

    public FighterPet? Pet { get; init; }

    /// <summary>Values of the powers that act during strikes, by keyword.</summary>
    public Dictionary<string, float> Amps { get; init; } = [];

    /// <summary>Buffs of boss battles, by keyword. For most of them the value doesn't matter.</summary>
    public Dictionary<string, float> Buffs { get; init; } = [];

    /// <summary>Resistances in percent, in the order of <see cref="Loot.Elements"/>.</summary>
    internal int[] Resist { get; }

    /// <summary>
    /// Missing parts count as empty. An empty map may arrive as an empty list, as some servers write both alike.
    /// </summary>
    public static Fighter FromJson(JsonNode? node)
    {
        var parts = node as JsonObject ?? [];
        var runes = parts["runes"] as JsonObject ?? [];
        var skills = from skill in parts["skills"] as JsonArray ?? []
                     where skill is JsonArray { Count: > 1 }
                     select new FighterSkill($"{skill[0]}", (int)ParseNumber(skill[1]));
        return new(
            Json.Read<CharacterBaseVars>(parts["base_vars"]?.ToJsonString()) ?? new() { attack = 0, health = 0 },
            Json.Read<CharacterExtVars>(parts["ext_vars"]?.ToJsonString()) ?? new(),
            skills)
        {
            Runes = [.. FighterRune.Names.Select(name => ParseRune(name, runes[name])).OfType<FighterRune>()],
            Pet = ParsePet(parts["pet"]),
            Amps = ParseValues(parts["amps"]),
            Buffs = ParseValues(parts["buffs"]),
        };
    }

    public JsonObject ToJson()
    {
        var stats = from stat in Fields.Of<CharacterExtVars>()
                    let value = (float)stat.Get(Stats)!
                    where value != 0
                    select (stat.Name, value);
        var node = new JsonObject
        {
            ["base_vars"] = new JsonObject { ["health"] = Health, ["attack"] = Attack },
            ["ext_vars"] = CreateObject(stats),
            ["skills"] = new JsonArray([.. Skills.Select(skill => new JsonArray(skill.Text, skill.Percent))]),
        };
        if (Runes.Length > 0)
        {
            var runes = new JsonObject();
            foreach (var rune in Runes)
                runes.Add(rune.Name, new JsonArray(rune.Chance, new JsonArray(rune.Percent)));
            node["runes"] = runes;
        }
        if (Pet != null)
            node["pet"] = new JsonArray(Pet.Key, Pet.Level);
        if (Amps.Count > 0)
            node["amps"] = CreateObject(Amps.Select(amp => (amp.Key, amp.Value)));
        if (Buffs.Count > 0)
            node["buffs"] = CreateObject(Buffs.Select(buff => (buff.Key, buff.Value)));
        return node;
    }

    private static JsonObject CreateObject(IEnumerable<(string Name, float Value)> values) =>
        new(values.Select(value => KeyValuePair.Create<string, JsonNode?>(value.Name, value.Value)));

    /// <param name="node">The rune's chance and a list with its damage; null if the fighter doesn't have it.</param>
    private static FighterRune? ParseRune(string name, JsonNode? node)
    {
        if (node is not JsonArray { Count: > 0 } rune)
            return null;
        var percent = rune is [_, JsonArray { Count: > 0 } values, ..] ? ParseNumber(values[0]) : 0;
        return new(name, (int)ParseNumber(rune[0]), (int)percent);
    }

    /// <param name="node">The pet's key and level; null or empty without a pet.</param>
    private static FighterPet? ParsePet(JsonNode? node) =>
        node is JsonArray { Count: > 1 } pet ? FighterPet.Find($"{pet[0]}", (int)ParseNumber(pet[1])) : null;

    /// <summary>A value that isn't a number counts as 0; its key is kept.</summary>
    private static Dictionary<string, float> ParseValues(JsonNode? node) =>
        (node as JsonObject ?? [])
            .Where(value => value.Value != null)
            .ToDictionary(value => value.Key, value => ParseNumber(value.Value));

    private static float ParseNumber(JsonNode? node) =>
        float.TryParse($"{node}", NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
