using System.Text;
using Engine;
using SkiaSharp;

namespace RandomPlay;

/// <summary>
/// Writes each finding to artifacts/random-play: a picture of the screen, and a text with the steps since the start of the game.
/// </summary>
/// <param name="start">First line of the texts: the saved game, and the time at which it was started.</param>
internal sealed class Findings(string start)
{
    private static readonly string Folder = Pictures.Artifacts("random-play");

    private readonly HashSet<string> known = [];

    /// <summary>All steps so far.</summary>
    public List<string> Steps { get; } = [];

    public int Count => known.Count;

    public bool IsKnown(Finding finding) => known.Contains(finding.Name);

    public void Add(Finding finding)
    {
        if (!known.Add(finding.Name))
            return;
        Console.WriteLine(finding);
        var file = Path.Combine(Folder, finding.Name);
        // Another game may have got there in fewer steps.
        if (File.Exists(file + ".txt") && File.ReadLines(file + ".txt").Count() < Steps.Count)
            return;
        var comment = $"{finding.What}: {finding.Place}\n{finding.Details}".Split('\n').Select(static line => "# " + line);
        var text = string.Join('\n', [start, .. comment, .. Steps]);
        Pictures.WriteFile(file + ".txt", stream => stream.Write(Encoding.UTF8.GetBytes(text)));
        using var picture = Pictures.Take((int)Scenes.Root.Width, (int)Scenes.Root.Height);
        Pictures.WriteFile(file + ".png", stream => picture.Encode(stream, SKEncodedImageFormat.Png, 100));
    }
}
