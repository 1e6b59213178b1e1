using Engine.Animation;

namespace Game.Tests;

public class ClipFilesTests : EngineTest
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "content");

    public static TheoryData<string> Files =>
    [
        .. from file in Directory.EnumerateFiles(Folder, "*.clips", SearchOption.AllDirectories)
           select Path.ChangeExtension(Path.GetRelativePath(Folder, file), null),
    ];

    [Theory]
    [MemberData(nameof(Files))]
    public void A_clip_file_has_no_mistakes_and_its_repeated_sections_end_as_they_begin(string file)
    {
        var set = ClipReader.Read(file, File.ReadAllText(Path.Combine(Folder, file + ".clips")));

        Assert.Empty(Problems);
        var jumps = from clip in set.Clips
                    from track in clip.Tracks
                    let begin = track.Curve.At(clip.ToCurveTime(clip.Repeat.From))
                    let end = track.Curve.At(clip.ToCurveTime(clip.Repeat.To))
                    let jump = (end - begin) % 360
                    where MathF.Abs(jump) > 0.001f
                    select $"{clip.Name}: {set.Parts[track.Part]} {track.Channel} by {jump}";
        Assert.Equal("", string.Join("\n", jumps));
    }
}
