using System.Text.Json.Nodes;

namespace Rules;

/// <summary>
/// Gives a fight its steps: those of the document, or each one computed when it is asked for. It never ends a fight:
/// that is decided by the health which is shown, <see cref="BattleHealth"/>.
/// </summary>
/// <param name="random">The same seed gives the same fight.</param>
public sealed partial class BattleProcessor(Random random)
{
    public const int PLAYER_IDX = 0;
    public const int OPPONENT_IDX = 1;

    private string document = "";

    public BattleProcessor(Fighter hero, Fighter opponent, bool bossBattle, Random random) : this(random) =>
        Begin(hero, opponent, bossBattle);

    /// <summary>The document of the fight. Setting it starts a new one.</summary>
    public string dataBuffer
    {
        get => document;
        set
        {
            document = value;
            var tree = Json.Tree(value) as JsonObject;
            battleHash = $"{tree?["battle_hash"]}";
            var players = tree?["players_arr"] as JsonObject;
            Begin(Fighter.Read(players?["1"]), Fighter.Read(players?["2"]), $"{tree?["gameType"]}" == "boss_battle");
        }
    }

    /// <summary>The steps of a fight that the server has computed.</summary>
    public List<BattleStep> timeline { get; set; } = [];

    /// <summary>How many steps there have been, those of pets and runes too.</summary>
    public int turns { get; private set; }

    /// <summary>By how many percent everybody strikes harder, once a fight takes long.</summary>
    public int rage { get; set; }

    public bool isRage => rage > 0;

    /// <summary>The player's side as the document has it.</summary>
    public Fighter Hero => sides[PLAYER_IDX].Fighter;

    /// <summary>Names the fight when its result is reported.</summary>
    public string battleHash { get; set; } = "";

    /// <summary>The next step of the timeline; after the last one it begins again.</summary>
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
    /// <param name="needPlayerIdx">Who has to strike; -1 for whoever's turn it is.</param>
    public BattleStep getInteractiveStep(int needPlayerIdx) => Strike(needPlayerIdx).ToStep();

    /// <summary>Every attack that may come, so that its effects can be loaded before the fight.</summary>
    public List<string> getAllSkills() =>
    [
        .. sides.SelectMany(side => side.Fighter.Skills.Select(skill => skill.Text).Concat(
            new[] { "rune_stun", "rune_thor_anger", "rune_fireworks" }
                .SelectMany(name => side.Fighter.Runes.Where(rune => rune.Name == name)).Select(rune => rune.Attack))),
    ];

    public List<string> getAllTimeLineSkills() => [.. timeline.Where(step => step.skill is { Count: > 0 }).Select(step => step.skill![0])];

    private void Begin(Fighter hero, Fighter opponent, bool bossBattle)
    {
        this.bossBattle = bossBattle;
        sides = [new(hero, random), new(opponent, random)];
        (turns, playerIdx, rage) = (0, 0, 0);
    }
}
