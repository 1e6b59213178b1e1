using Engine.Animation;

namespace Game;

/// <summary>Hits and distances of all attacks, for the clips that several attacks share.</summary>
public static class AttackClips
{
    /// <summary>World units that a fighter reaches without moving.</summary>
    private const float ArmReach = 1.5f;

    /// <summary>By the attack's animation, such as "hit_kick".</summary>
    public static IReadOnlyDictionary<string, Strike> Strikes { get; } = Config.attacks.ToDictionary(
        static attack => attack.Key,
        static attack => new Strike(attack.Value.hitsCount, Math.Max(0, attack.Value.distance - ArmReach) * 100));
}
