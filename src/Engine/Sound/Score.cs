namespace Engine.Sound;

/// <summary>A piece of music as a list of notes, read from a .music file (see content/sounds/README.md).</summary>
internal sealed class Score
{
    private readonly Dictionary<string, Player> players = [];
    private readonly Dictionary<string, List<Row>> parts = [];
    private readonly List<Note> notes = [];
    private int barSteps = 8;
    private float stepSeconds = 0.25f;
    private float swing = 0.5f;

    private Score() { }

    public static Score Silence { get; } = new();

    /// <summary>Sorted by their start.</summary>
    public IReadOnlyList<Note> Notes => notes;

    /// <summary>Seconds until the piece repeats.</summary>
    public float Length { get; private set; }

    /// <summary>Seconds that the last notes sound beyond <see cref="Length"/>.</summary>
    public float EndingSeconds { get; private set; }

    public float Room { get; private set; }

    /// <param name="folder">The folder of the instruments.</param>
    public static Score Read(string path, string folder)
    {
        var score = new Score();
        List<Row>? part = null;
        foreach (var line in SoundLine.Read(path))
        {
            var word = line.ReadWord();
            switch (word)
            {
                case "tempo":
                    score.stepSeconds = 30 / line.ReadNumber(20, 400);
                    break;
                case "bar":
                    score.barSteps = (int)line.ReadNumber(2, 32);
                    break;
                case "swing":
                    score.swing = line.ReadNumber(0.3f, 0.8f);
                    break;
                case "room":
                    score.Room = line.ReadNumber(0, 2);
                    break;
                case "player":
                    score.players[line.ReadWord()] = Player.Read(line, folder);
                    break;
                case "part":
                    score.parts[line.ReadWord()] = part = [];
                    break;
                case "play":
                    while (!line.AtEnd)
                        score.Play(line.ReadWord(), line);
                    break;
                default:
                    if (part == null)
                        throw line.Error($"\"{word}\" is not a setting");
                    if (!score.players.TryGetValue(word, out var player))
                        throw line.Error($"there is no player \"{word}\"");
                    part.Add(Row.Read(player, score.barSteps, line));
                    break;
            }
            if (!line.AtEnd)
                throw line.Error($"\"{line.ReadWord()}\" is not expected here");
        }
        if (score.notes.Count == 0)
            throw new FormatException($"{path}: nothing is played");

        score.notes.Sort((a, b) => a.Start.CompareTo(b.Start));
        var end = score.notes.Max(note => note.Start + note.Instrument.Tones.Max(tone => tone.End(note.Hold)));
        score.EndingSeconds = Math.Max(0, end - score.Length) + (score.Room > 0 ? Sound.Room.EchoSeconds : 0);
        return score;
    }

    private void Play(string partName, SoundLine line)
    {
        if (!parts.TryGetValue(partName, out var part))
            throw line.Error($"there is no part \"{partName}\"");
        if (part.Count == 0)
            throw line.Error($"part \"{partName}\" is empty");

        var bars = part.Max(row => row.Bars);
        foreach (var row in part)
        {
            if (bars % row.Bars != 0)
                throw line.Error($"in part \"{partName}\" a row of {row.Bars} bars can't fill {bars}");
            for (var bar = 0; bar < bars; bar += row.Bars)
            {
                foreach (var step in row.Steps)
                    Add(row.Player, bar * barSteps, step);
            }
        }
        Length += bars * barSteps * stepSeconds;
    }

    private void Add(Player player, int offset, Step step)
    {
        var start = TimeOf(offset + step.Start);
        // Musicians end a note a little before the next one.
        var hold = (TimeOf(offset + step.End) - start) * 0.92f;
        var level = player.Level * step.Level * LoudnessAt(step.Start);
        notes.Add(new Note(Length + start, hold, player.Instrument, step.Pitch, level, player.Pan));
    }

    /// <summary>Loudness by position: the first beat of a bar is loudest, steps between beats are softest.</summary>
    private float LoudnessAt(float step)
    {
        if (step % barSteps == 0)
            return 1.1f;
        return step % 2 == 0 ? 1 : 0.85f;
    }

    /// <summary>The time of a step. Steps come in pairs, and swing is the first one's share of a pair.</summary>
    private float TimeOf(float step)
    {
        var pair = MathF.Floor(step / 2);
        var within = step - pair * 2;
        var swung = within < 1 ? within * swing : swing + (within - 1) * (1 - swing);
        return (pair + swung) * 2 * stepSeconds;
    }

    private sealed record Player(Recipe Instrument, float Level, float Pan)
    {
        public static Player Read(SoundLine line, string folder)
        {
            var path = Path.Combine(folder, line.ReadWord() + ".sound");
            if (!File.Exists(path))
                throw line.Error($"there is no instrument {path}");
            var level = line.TrySkip("level") ? line.ReadNumber(0, 10) : 1;
            var instrument = Recipe.Read(path);
            var pan = line.TrySkip("pan") ? line.ReadNumber(-1, 1) : 0;
            return new Player(instrument, level, pan);
        }
    }

    private readonly record struct Step(float Start, float End, float Pitch, float Level);

    private sealed record Row(Player Player, int Bars, List<Step> Steps)
    {
        public static Row Read(Player player, int barSteps, SoundLine line)
        {
            var steps = new List<Step>();
            var at = 0;
            var chord = 0;
            while (!line.AtEnd)
            {
                var word = line.ReadWord();
                if (word == "|")
                {
                    if (at % barSteps != 0)
                        throw line.Error($"bar {at / barSteps + 1} has {at % barSteps} steps, not {barSteps}");
                    continue;
                }
                if (word == "-")
                {
                    for (var i = steps.Count - chord; i < steps.Count; i++)
                        steps[i] = steps[i] with { End = at + 1 };
                }
                else
                {
                    chord = word == "." ? 0 : ReadStep(word, at, steps, line);
                }
                at++;
            }
            if (at == 0 || at % barSteps != 0)
                throw line.Error($"the last bar has {at % barSteps} steps, not {barSteps}");
            return new Row(player, at / barSteps, steps);
        }

        /// <summary>
        /// Notes joined by "+" sound together, those joined by "," share the step. Returns the number of notes that sound at
        /// the step's end.
        /// </summary>
        private static int ReadStep(string word, int at, List<Step> steps, SoundLine line)
        {
            var shares = word.Split(',');
            var together = 0;
            for (var i = 0; i < shares.Length; i++)
            {
                var chord = shares[i].Split('+');
                together = chord.Length;
                foreach (var text in chord)
                {
                    if (!Note.TryRead(text, out var pitch, out var level))
                        throw line.Error($"\"{word}\" is not a note");
                    steps.Add(new Step(at + (float)i / shares.Length, at + (i + 1f) / shares.Length, pitch, level));
                }
            }
            return together;
        }
    }
}
