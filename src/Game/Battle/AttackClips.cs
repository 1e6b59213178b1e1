using Engine.Animation;

namespace Game;

/// <summary>How fighters play the attacks that have no clip of their own.</summary>
public static class AttackClips
{
    /// <summary>How far an arm with its weapon reaches by itself.</summary>
    private const float ArmReach = 1.5f;

    /// <summary>The clips that serve many attacks strike as often and as far as the attack does.</summary>
    public static IReadOnlyDictionary<string, Strike> Strikes { get; } = Config.attacks.ToDictionary(attack => attack.Key,
        attack => new Strike(attack.Value.hitsCount, Math.Max(0, attack.Value.distance - ArmReach) * 100));
}
