using System.Text.Json.Nodes;

namespace Rules;

/// <summary>
/// Provides the steps of a fight: those of a timeline that the server computed, or new ones. It doesn't end the fight:
/// <see cref="BattleHealth"/> does.
/// </summary>
/// <param name="random">The same seed gives the same fight.</param>
public sealed partial class BattleProcessor(Random random)
{
    public const int PLAYER_IDX = 0;
    public const int OPPONENT_IDX = 1;

    private string document = "";

    public BattleProcessor(Fighter hero, Fighter opponent, bool bossBattle, Random random) : this(random) =>
        Begin(hero, opponent, bossBattle);

    /// <summary>JSON that the server sent for the fight. Setting it starts a new fight.</summary>
    public string dataBuffer
    {
        get => document;
        set
        {
            document = value;
            var tree = Json.ReadTree(value) as JsonObject;
            battleHash = $"{tree?["battle_hash"]}";
            var players = tree?["players_arr"] as JsonObject;
            var (hero, opponent) = (Fighter.FromJson(players?["1"]), Fighter.FromJson(players?["2"]));
            Begin(hero, opponent, bossBattle: $"{tree?["gameType"]}" == "boss_battle");
        }
    }

    /// <summary>Steps of a "normal" fight, computed by the server.</summary>
    public List<BattleStep> timeline { get; set; } = [];

    /// <summary>Number of steps so far, including those of pets and runes.</summary>
    public int turns { get; private set; }

    /// <summary>Percent added to all damage, which grows with each strike once the fight is long.</summary>
    public int rage { get; set; }

    public bool isRage => rage > 0;

    public Fighter Hero => sides[PLAYER_IDX].Fighter;

    /// <summary>Identifies the fight in the report of its result.</summary>
    public string battleHash { get; set; } = "";

    /// <summary>The next step of the timeline. After the last one it starts again.</summary>
    public BattleStep getTimelineStep()
    {
        if (turns >= timeline.Count)
            turns = 0;
        var step = timeline[turns++];
        return new()
        {
            id = step.id,
            type = step.type,
            hp = step.hp,
            skill = step.skill,
            skill_prcnt = step.skill_prcnt,
            debuff = step.debuff,
            debuff_hp = step.debuff_hp,
            rune = step.rune,
            auto_health = step.auto_health,
        };
    }

    /// <summary>Computes the next step.</summary>
    /// <param name="needPlayerIdx">Index of the attacker; -1 for the fighter whose turn it is.</param>
    public BattleStep getInteractiveStep(int needPlayerIdx) => Strike(needPlayerIdx).ToStep();

    /// <summary>All attacks that may occur, so that their effects can be loaded before the fight.</summary>
    public List<string> getAllSkills()
    {
        string[] runeNames = ["rune_stun", "rune_thor_anger", "rune_fireworks"];
        var attacks = new List<string>();
        foreach (var fighter in sides.Select(side => side.Fighter))
        {
            attacks.AddRange(fighter.Skills.Select(skill => skill.Text));
            foreach (var name in runeNames)
                attacks.AddRange(fighter.Runes.Where(rune => rune.Name == name).Select(rune => rune.Attack));
        }
        return attacks;
    }

    public List<string> getAllTimeLineSkills() =>
        [.. timeline.Where(step => step.skill is { Count: > 0 }).Select(step => step.skill![0])];

    private void Begin(Fighter hero, Fighter opponent, bool bossBattle)
    {
        this.bossBattle = bossBattle;
        sides = [new(hero, random), new(opponent, random)];
        turns = 0;
        playerIdx = PLAYER_IDX;
        rage = 0;
    }
}
