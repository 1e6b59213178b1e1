namespace Game;

/// <summary>
/// Where the road of the campaign's map runs. It is drawn into the pictures of the places: each has two strips, and the
/// road is the same in all first and in all second ones. It is its own mirror image, so strips can be turned round.
/// </summary>
public static class CampaignRoad
{
    /// <summary>The length of an episode, two strips.</summary>
    public const float Length = 2640;

    /// <summary>How far below the road a bonus level stands, and how far above it, where the hero with his hat needs room.</summary>
    private const float Below = 150, Above = 212;

    /// <summary>Below the middle of the picture.</summary>
    private const float Depth = 90;

    /// <summary>How high the road swings once, twice and three times in a strip. The sums are equal, so the strips fit together.</summary>
    private static readonly float[][] swings = [[40, 60, -40], [-40, 40, 60]];

    /// <summary>The road's height above the middle of the picture, at a distance from the episode's beginning.</summary>
    public static float Height(float x)
    {
        var strip = Length / 2;
        var angle = x / strip * MathF.Tau;
        var height = -Depth;
        for (var i = 0; i < 3; i++) height -= swings[x < strip ? 0 : 1][i] * MathF.Cos((i + 1) * angle);
        return height;
    }

    /// <summary>Where a level stands that isn't on the road: below its upper half, above its lower one.</summary>
    public static float HeightBeside(float x)
    {
        var road = Height(x);
        return road > -Depth ? road - Below : road + Above;
    }
}
