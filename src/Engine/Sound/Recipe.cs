namespace Engine.Sound;

/// <summary>
/// A sound as a list of tones, read from a .sound file. An instrument is a recipe, too, written for the note A4 (440 Hz).
/// </summary>
internal sealed class Recipe
{
    public List<Tone> Tones { get; } = [];

    public float Volume { get; private set; } = 1;

    /// <summary>Strength of the echoes from a small room, 0 for none.</summary>
    public float Room { get; private set; }

    public float Length => Tones.Max(tone => tone.End(tone.Hold)) + (Room > 0 ? Sound.Room.EchoSeconds : 0);

    public static Recipe Read(string path)
    {
        var recipe = new Recipe();
        foreach (var line in SoundLine.Read(path))
        {
            switch (line.ReadWord())
            {
                case "volume":
                    recipe.Volume = line.ReadNumber(0, 10);
                    break;
                case "room":
                    recipe.Room = line.ReadNumber(0, 2);
                    break;
                case var wave:
                    recipe.Tones.Add(Tone.Read(wave, line));
                    break;
            }
            if (!line.AtEnd)
                throw line.Error($"\"{line.ReadWord()}\" is not expected here");
        }
        return recipe.Tones.Count > 0 ? recipe : throw new FormatException($"{path}: a sound needs a tone");
    }
}
