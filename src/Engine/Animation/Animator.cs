namespace Engine.Animation;

/// <summary>
/// Plays the clips of a file on the nodes below its own. Code sets numbers, flags and triggers; the file says which clips they
/// start (see <see cref="ClipReader"/>). Runs off screen, too.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>Seconds in which a repeated trigger counts as the same one.</summary>
    private const double HeldFor = 0.05;

    private static readonly HashSet<(string, string)> Missed = [];

    private readonly Dictionary<string, float> numbers = [];
    private string clips = "";
    private ClipSet set = new("");
    private ClipPlayer[] players = [new("", 1, 0)];
    private Node?[] nodes = [];
    private PartPose[] poses = [];
    private bool[] placed = [];
    private bool[] faded = [];
    private (string Name, int Frame, double Time) held = ("", 0, 0);
    private bool begun;

    /// <summary>Hits and reach of the moves that share a clip, by their triggers.</summary>
    public IReadOnlyDictionary<string, Strike> Strikes { get; set; } = new Dictionary<string, Strike>();

    /// <summary>Raised for the events written in the clips.</summary>
    public Signal<ClipEvent> Event { get; } = new();

    /// <summary>The clip file in the content folder, without extension: "models/gorvin".</summary>
    public string Clips
    {
        get => clips;
        set
        {
            clips = value;
            var found = ClipSet.Find(value);
            if (found == null) Log.Warn($"there are no clips \"{value}\"");
            set = found ?? new ClipSet(value);
            players = [.. set.Clips.Select(static clip => clip.Layer).Prepend("").Distinct()
                .Select(layer => new ClipPlayer(layer, set.Weight(layer), set.Parts.Count))];
            nodes = new Node?[set.Parts.Count];
            poses = new PartPose[nodes.Length];
            placed = new bool[nodes.Length];
            faded = new bool[nodes.Length];
            begun = false;
            if (Working) OnEnable();
        }
    }

    /// <summary>The clip that starts when the node is shown; "" for none. See <see cref="KeepsState"/>.</summary>
    public string Opening { get; set; } = "";

    /// <summary>A factor; 0 pauses the clips.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>True to continue when the node is shown again, false to start anew.</summary>
    public bool KeepsState { get; set; }

    /// <summary>Name of the main layer's current clip, "" for none.</summary>
    public string State => players[0].Clip?.Name ?? "";

    /// <summary>Seconds that the main layer's current clip takes at normal speed.</summary>
    public float Length => players[0].Length;

    /// <summary>Seconds by which the clips advance in this frame.</summary>
    public float Delta => (set.RealTime ? Time.RealDelta : Time.Delta) * Speed;

    public float Number(string name) => numbers.GetValueOrDefault(name);

    public void Set(string name, float value)
    {
        if (numbers.TryGetValue(name, out var old) && old == value) return;
        numbers[name] = value;
        if (Working) Choose(jump: false);
    }

    /// <summary>Sets the number of this name to 1 or 0. Setting it to true is a trigger, too.</summary>
    public void Set(string name, bool on)
    {
        Set(name, on ? 1 : 0);
        if (on) Trigger(name);
    }

    /// <summary>Starts the clip for a trigger. Repeating the trigger in every frame doesn't restart the clip.</summary>
    public void Trigger(string name)
    {
        var before = held;
        held = (name, Time.Frame, Time.Now);
        if (before.Name == name && (Time.Frame - before.Frame <= 1 || Time.Now - before.Time < HeldFor)) return;
        // Clip files have no spaces in names: "lvl up" is lvl_up there.
        name = name.Replace(' ', '_');
        if (Answer(name) is { } clip) Start(clip, Strikes.GetValueOrDefault(name), jump: false);
        else if (!numbers.ContainsKey(name)) Miss($"no clip is started by \"{name}\"", name);
    }

    /// <summary>Starts a clip by its name, without regard to triggers and conditions.</summary>
    public void Play(string name)
    {
        if (set.Clip(name) is { } clip)
        {
            Start(clip, Strikes.GetValueOrDefault(name), jump: true);
            Pose();
            begun = true;
        }
        else
        {
            Miss($"there is no clip \"{name}\"", name);
        }
    }

    /// <summary>Sets how much a layer counts, from 0 to 1.</summary>
    public void SetWeight(string layer, float weight)
    {
        foreach (var player in players)
            if (player.Layer == layer) player.Weight = weight;
    }

    protected override void OnEnable()
    {
        if (!begun || !KeepsState)
        {
            foreach (var player in players) player.Start(null, default, jump: true);
            held = default;
            Choose(jump: true);
            if (Opening.Length > 0) Play(Opening);
            else Pose();
        }
        begun = true;
    }

    protected override void OnUpdate()
    {
        if (Array.TrueForAll(players, static player => player.GoesOn) && Node.IsResting) return;
        foreach (var player in players)
        {
            player.Advance(Delta, this);
            if (!Working) return;
        }
        // Each clip's last pose is shown before another clip starts.
        Pose();
        if (Working) Choose(jump: false);
    }

    private void Start(Clip clip, in Strike strike, bool jump)
    {
        foreach (ref readonly var track in clip.Tracks.AsSpan())
        {
            if (nodes[track.Part] is { Exists: true }) continue;
            var part = set.Parts[track.Part];
            nodes[track.Part] = part == "." ? Node : Find(Node, part);
            if (nodes[track.Part] == null && !clip.Shared) Miss($"\"{Node}\" has no part \"{part}\"", part);
        }
        foreach (var player in players)
            if (player.Layer == clip.Layer) player.Start(clip, strike, jump);
    }

    /// <summary>Starts the matching idle clip in each layer that has nothing else to play.</summary>
    private void Choose(bool jump)
    {
        foreach (var player in players)
        {
            var clip = player.Clip;
            if (clip is { Stands: false } && (!player.Ended || clip.End == ClipEnd.Stay)) continue;
            var standing = Standing(player.Layer);
            if (standing == clip) continue;
            if (standing != null) Start(standing, default, jump);
            else player.Start(null, default, jump);
        }
    }

    /// <summary>The layer's idle clip whose conditions hold; of several, the one with the most conditions.</summary>
    private Clip? Standing(string layer)
    {
        Clip? best = null;
        foreach (var clip in set.Clips)
            if (clip.Stands && clip.Layer == layer && Holds(clip) && (best == null || clip.Conditions.Length > best.Conditions.Length)) best = clip;
        return best;
    }

    private Clip? Answer(string trigger)
    {
        Clip? best = null;
        var (fits, conditions) = (0, 0);
        foreach (var clip in set.Clips)
        {
            var fit = clip.Fits(trigger);
            // Of equal matches the last one counts: a file's own clips come after those taken from another file.
            if (fit == 0 || fit < fits || (fit == fits && clip.Conditions.Length < conditions) || !Holds(clip)) continue;
            (best, fits, conditions) = (clip, fit, clip.Conditions.Length);
        }
        return best;
    }

    private bool Holds(Clip clip)
    {
        foreach (var (number, value) in clip.Conditions)
            if (Number(number) != value) return false;
        return true;
    }

    private void Pose()
    {
        foreach (ref var pose in poses.AsSpan()) pose.Clear();
        foreach (var player in players) player.AddTo(poses);
        for (var i = 0; i < poses.Length; i++)
        {
            if (nodes[i] is not { } node) continue;
            ref readonly var pose = ref poses[i];
            // What is no longer animated is reset once. After that, other code may set it.
            if (pose.Places || placed[i] || pose.Fades || faded[i]) pose.Write(node, pose.Places || placed[i], pose.Fades || faded[i]);
            (placed[i], faded[i]) = (pose.Places, pose.Fades);
        }
        foreach (var player in players) player.Show(nodes);
    }

    /// <summary>Doesn't search models below the node, such as worn items: their parts may have the same names.</summary>
    private static Node? Find(Node node, string part)
    {
        if (node.Child(part) is { } child) return child;
        foreach (var below in node.Children)
            if (below.Get<Model>() == null && Find(below, part) is { } found) return found;
        return null;
    }

    private void Miss(string message, string name)
    {
        if (Missed.Add((clips, name))) Log.Warn($"{clips}.clips: {message}");
    }
}
