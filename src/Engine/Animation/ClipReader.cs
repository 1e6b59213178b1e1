using System.Globalization;

namespace Engine.Animation;

/// <summary>
/// Reads clip files, line by line:
/// <code>
/// use models/fighter               # adds the clips of another file. Clips below replace those of the same name;
///                                  # parts that this figure lacks, such as a tail, are ignored
/// realtime                         # runs on real time, also while the game is paused
/// layer sea 0                      # a layer without effect until code sets its weight
///
/// clip idle 2.4 loop               # name, seconds; plays whenever nothing else does
///   torso scaleY  0:1 1.2:1.02 2.4:1
///   head  turn +0.2 0:0 1.2:-2 2.4:0     # the same, 0.2 seconds later
/// clip walk 0.6 loop when walk=1   # plays instead of idle while the number "walk" is 1
/// clip back = walk speed -1 when walk=-1
/// clip strike 0.9 for hit_*        # started by these triggers instead of its name
///   at 0.3 attack                  # an event, which may have a text
///   repeat 0.3 0.5                 # repeated for each further hit, with the events after 0.3
///   at 0.5 attack
/// </code>
/// At its end a clip is followed by the idle one, unless it has <c>loop</c> or <c>stay</c>, which keeps its last pose.
/// <c>layer face</c> plays it at the same time as the clips of other layers, <c>fade 0.2</c> sets the seconds of the transition.
/// A part is a path or a name below the animator's node, "." is that node. See <see cref="Channel"/> for what can be
/// animated and <see cref="Curve"/> for how.
/// </summary>
internal sealed class ClipReader
{
    private readonly ClipSet set;
    private readonly List<Clip.Track> tracks = [];
    private readonly List<Clip.Cue> cues = [];
    private Clip? clip;
    private bool skipping;

    private ClipReader(string name) => set = new ClipSet(name);

    public static ClipSet Read(string name, string text)
    {
        var reader = new ClipReader(name);
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = line.Split('#')[0].Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0)
                continue;
            try
            {
                reader.Read(words, indented: line[0] is ' ' or '\t');
            }
            catch (FormatException error)
            {
                new ContentLine(name + ".clips", number).LogOnce(error.Message);
            }
        }
        reader.AddClip();
        return reader.set;
    }

    private void Read(string[] words, bool indented)
    {
        if (indented)
        {
            if (!skipping)
                ReadClipLine(words);
            return;
        }
        AddClip();

        // Further lines of a faulty clip would only cause more errors.
        skipping = true;
        switch (words)
        {
            case ["clip", ..]:
                clip = ReadClip(words);
                break;
            case ["use", var other]:
                set.Add(ClipSet.Find(other) ?? throw new FormatException($"there are no clips '{other}'"));
                break;
            case ["realtime"]:
                set.RealTime = true;
                break;
            case ["layer", var layer, var weight]:
                set.SetWeight(layer, ParseNumber(weight));
                break;
            default:
                throw new FormatException($"'{words[0]}' is not clip, use, layer or realtime");
        }

        skipping = clip == null;
    }

    private Clip ReadClip(string[] words)
    {
        if (words.Length < 3)
            throw new FormatException("a clip needs a name and its seconds");

        var isCopy = words[2] == "=";
        var read = isCopy ? CopyClip() : new Clip(words[1]) { Length = ParseNumber(words[2]) };
        var next = isCopy ? 4 : 3;
        while (next < words.Length)
        {
            var option = words[next++];
            read = option switch
            {
                "loop" => read with { End = ClipEnd.Loop },
                "stay" => read with { End = ClipEnd.Stay },
                "layer" => read with { Layer = Argument() },
                "fade" => read with { Fade = ParseNumber(Argument()) },
                "speed" => ChangeSpeed(read, ParseNumber(Argument())),
                "for" => read with { Triggers = Arguments() },
                "when" => read with { Conditions = Array.ConvertAll(Arguments(), ReadCondition) },
                _ => throw new FormatException($"a clip has no option '{option}'"),
            };
        }

        tracks.AddRange(read.Tracks);
        cues.AddRange(read.Cues);
        return read;

        Clip CopyClip()
        {
            var original = words.Length > 3 ? words[3] : "";
            var found = set.Clip(original) ?? throw new FormatException($"there is no clip '{original}' above");
            return found with { Name = words[1], Triggers = [], Conditions = [] };
        }

        string Argument() => next < words.Length ? words[next++] : throw new FormatException($"'{words[^1]}' needs a value");

        string[] Arguments()
        {
            var first = next;
            while (next < words.Length && !IsOption(words[next]))
                next++;
            return next > first ? words[first..next] : throw new FormatException($"'{words[first - 1]}' needs names");
        }

        static bool IsOption(string word) => word is "loop" or "stay" or "layer" or "fade" or "speed" or "for" or "when";
    }

    private static Clip ChangeSpeed(Clip clip, float speed)
    {
        if (speed == 0)
            throw new FormatException("speed can't be 0");

        var length = clip.Length / MathF.Abs(speed);
        var (from, to) = (Moment(clip.Repeat.From), Moment(clip.Repeat.To));
        return clip with
        {
            Length = length,
            Speed = clip.Speed * speed,
            Repeat = speed > 0 ? (from, to) : (to, from),
            Cues = Array.ConvertAll(clip.Cues, cue => cue with { Time = Moment(cue.Time) }),
        };

        float Moment(float time) => speed > 0 ? time / speed : length + time / speed;
    }

    private static Clip.Condition ReadCondition(string word)
    {
        if (word.Split('=') is not [{ Length: > 0 } name, var value])
            throw new FormatException($"'{word}' is not name=value");
        return new(name, ParseNumber(value));
    }

    private void ReadClipLine(string[] words)
    {
        switch (words)
        {
            case ["repeat", var from, var to]:
                var section = (From: ParseNumber(from), To: ParseNumber(to));
                if (section.From >= section.To || section.To > clip!.Length)
                    throw new FormatException("the repeated section lies outside the clip");
                clip = clip with { Repeat = section };
                break;
            case ["at", var time, var name, ..]:
                if (ParseNumber(time) > clip!.Length)
                    throw new FormatException($"'{name}' comes after the clip's end");
                cues.Add(new Clip.Cue(ParseNumber(time), new ClipEvent(name, string.Join(' ', words[3..]))));
                break;
            case [var part, var word, _, ..]:
                var channel = ParseChannel(word);
                var isDelayed = words[2][0] == '+';
                var curve = Curve.Parse(words.AsSpan(isDelayed ? 3 : 2), loops: clip!.End == ClipEnd.Loop);
                var index = set.IndexOfPart(part);
                tracks.Add(new Clip.Track(index, channel, curve, Delay: isDelayed ? ParseNumber(words[2]) : 0));
                break;
            default:
                throw new FormatException("a line of a clip is: part channel time:value time:value");
        }
    }

    private void AddClip()
    {
        if (clip != null)
            set.Add(clip with { Tracks = [.. tracks], Cues = [.. cues.OrderBy(static cue => cue.Time)] });
        clip = null;
        tracks.Clear();
        cues.Clear();
    }

    private static Channel ParseChannel(string word)
    {
        // TryParse also accepts the number of a channel.
        if (Enum.TryParse<Channel>(word, ignoreCase: true, out var channel) && !char.IsDigit(word[0]))
            return channel;
        var names = string.Join(", ", Enum.GetNames<Channel>()).ToLowerInvariant();
        throw new FormatException($"'{word}' can't be animated; use one of ({names})");
    }

    private static float ParseNumber(string text)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number))
            return number;
        throw new FormatException($"'{text}' is not a number");
    }
}
