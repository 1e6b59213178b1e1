using Engine.Animation;
using Engine.Art;

namespace Game;

/// <summary>A stretch of the campaign's map: the place, the road through it with the marks of its levels, and fog until the player comes there.</summary>
public class CampaingEpisode : Component
{
    /// <summary>The first and the last level keep so far away from the passes.</summary>
    private const float Start = 150, End = 242;

    public List<Image> backgrounds = [];
    public CampaignTrail trail = null!;

    /// <summary>What the fog hides, and what looks out of it.</summary>
    public Node levels = null!;
    public Node landmarks = null!;

    public Node fog = null!;

    /// <summary>The way in, with the name of the place.</summary>
    public Node pass = null!;
    public Label title = null!;

    private readonly Dictionary<string, float> places = [];

    /// <summary>The distance between two main levels.</summary>
    public float Step { get; private set; }

    public void Init(int episode, List<CampaignItem> items)
    {
        var location = Misc.UppercaseFirst(items[0].location);
        for (var i = 0; i < backgrounds.Count; i++) backgrounds[i].Sprite = Assets.Sprite($"backgrounds/Map/{location}_{i + 1}");
        title.Text = JsonLocalization.Localize("Location." + location);

        Step = (CampaignRoad.Length - Start - End) / Math.Max(1, items.Count(static level => !level.IsBonus) - 1);
        var passed = 0;
        foreach (var level in items) places[level.id] = Start + (level.IsBonus ? passed - 0.5f : passed++) * Step;
    }

    /// <summary>Makes a mark and puts it in its place.</summary>
    public CampaingTemplate Add(CampaignItem level, Template look)
    {
        var mark = look.Create<CampaingTemplate>(level.boss ? landmarks : levels)!;
        var x = places[level.id];
        (mark.Node.X, mark.Node.Y) = (x - CampaignRoad.Length / 2, level.IsBonus ? CampaignRoad.HeightBeside(x) : CampaignRoad.Height(x));
        mark.Init(level);
        return mark;
    }

    public float PlaceOf(string level) => places[level];

    /// <summary>Where a walker stands who has come so far; he may still be on the way in.</summary>
    public void Put(Node walker, float way) => (walker.X, walker.Y) = (way - CampaignRoad.Length / 2, CampaignRoad.Height(way));

    /// <param name="way">How far the player has come here; below 0 he hasn't.</param>
    public void Show(float way)
    {
        trail.walked = way;
        fog.Active = way < 0;
    }

    /// <summary>The player comes here for the first time.</summary>
    public void LiftFog()
    {
        fog.Active = true;
        fog.Get<Animator>()?.Play("lift");
    }
}
