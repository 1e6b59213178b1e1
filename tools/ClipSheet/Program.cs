/*
 * Renders each requested clip as a block of frames, six to a row, and saves all blocks in one PNG.
 * The content drawings are packed and opened first, then a model is built with its worn items as
 * child nodes. For each clip the animator is set up and played, and the game loop is advanced by
 * hand between pictures, so the result doesn't depend on real time. Events of the animator are
 * printed as they occur.
 */
using System.Globalization;
using Engine;
using Engine.Animation;
using Engine.Art;
using Pack;
using SkiaSharp;

// Draws animation clips frame by frame to a picture, directly from the content folder:
//   dotnet run --project tools/ClipSheet -- models/gorvin strike walk outfit=kitchen
if (args.Length < 2)
{
    Console.Error.WriteLine("""
        usage: ClipSheet DRAWING CLIP... [ANCHOR=DRAWING...] [outfit=FAMILY] [frames=12] [from=0] [to=END]
                         [size=260] [zoom=1] [x=0] [y=-80] [hits=1] [reach=0]
        """);
    return 2;
}

const int columns = 6;
// An argument with "=" is an option, any other a clip. An option given twice makes ToDictionary
// throw.
var options = args.Skip(1).Where(arg => arg.Contains('=')).ToDictionary(arg => arg.Split('=')[0], arg => arg.Split('=')[1]);
var clips = args.Skip(1).Where(arg => !arg.Contains('=')).ToList();
var frames = int.Parse(options.GetValueOrDefault("frames", "12"));
var side = int.Parse(options.GetValueOrDefault("size", "260"));
var strike = new Strike(int.Parse(options.GetValueOrDefault("hits", "1")), Number("reach", 0));

var worn = new List<KeyValuePair<string, string>>();
if (options.TryGetValue("outfit", out var family))
    worn.AddRange(Outfit.Groups.Select(group => KeyValuePair.Create(group + "_slot", Outfit.NameOf(family, group))));
// Anchors named one by one are added to the outfit's and don't replace them, so both drawings hang
// on the same anchor.
worn.AddRange(options.Where(option => option.Key.Contains("_slot")));

var pack = Path.GetTempFileName();
PackWriter.Write(pack, ContentFolder.ReadDrawings("content", Report));
Assets.Open(pack);
File.Delete(pack);
ClipSet.Use(name => File.Exists($"content/{name}.clips") ? File.ReadAllText($"content/{name}.clips") : null);

Scenes.Root.Width = 720;
var model = new Node(args[0], Scenes.Current) { X = Number("x", 0), Y = Number("y", -80), Scale = Number("zoom", 1) };
model.Add(new Model { Drawing = args[0] });
foreach (var (anchor, drawing) in worn)
    new Node(anchor, model.Find(anchor)!).Add(new Model { Drawing = drawing });
var animator = model.Get<Animator>()!;
animator.Event.Add(told => Console.WriteLine($"  {told.Name} {told.Text}"));

// Rounds up: 12 frames take 2 rows, 13 take 3.
var rows = (frames + columns - 1) / columns;
using var sheet = new SKBitmap(side * columns, side * rows * clips.Count);
using var canvas = new SKCanvas(sheet);
canvas.Clear(new SKColor(0xFF47788A));
var painter = new Painter();
using var frame = new SKBitmap(side, side);
using var frameCanvas = new SKCanvas(frame);
for (var i = 0; i < clips.Count; i++)
{
    animator.Strikes = new Dictionary<string, Strike> { [clips[i]] = strike };
    // All clips share this one node, so it is switched off and on and given a frame before the
    // next clip is set up.
    model.Active = false;
    model.Active = true;
    GameLoop.Frame(1);
    // An unknown clip is skipped, but its rows stay in the sheet as plain background, since rows
    // are counted by i.
    if (ClipSet.Find(args[0])!.Clip(clips[i]) is not { } clip)
        continue;
    foreach (var (number, value) in clip.Conditions)
        animator.Set(number, value);
    animator.Play(clip.Name);

    var length = clip.Layer == "" ? animator.Length : clip.Length;
    Console.WriteLine($"{clip.Name}, {length} s");
    var (from, to) = (Number("from", 0), Number("to", length));
    // The first picture shows "from" and the last one "to", so 12 frames have 11 steps between
    // them: 1.1 s gives steps of 0.1 s. Max avoids a division by zero for a single frame.
    var step = (to - from) / Math.Max(1, frames - 1);
    // Skips to the start in short frames, as the game loop would cut long ones.
    for (var left = from; left > 0; left -= 0.1f)
        GameLoop.Frame(Math.Min(left, 0.1f));

    for (var shown = 0; shown < frames; shown++)
    {
        frameCanvas.Clear();
        painter.Draw(frameCanvas, side, side);
        // With 2 rows a clip, picture 7 of the second clip (i = 1) goes to column 1, row 1 * 2 + 1
        // = 3.
        var (column, row) = (shown % columns, i * rows + shown / columns);
        canvas.DrawBitmap(frame, column * side, row * side, new SKSamplingOptions());
        GameLoop.Frame(step);
    }
}

Directory.CreateDirectory("artifacts/clips");
var file = $"artifacts/clips/{Path.GetFileName(args[0])}.png";
using (var stream = File.Create(file))
    sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
Console.WriteLine(file);
return 0;

float Number(string option, float other) =>
    options.TryGetValue(option, out var text) ? float.Parse(text, CultureInfo.InvariantCulture) : other;

// A broken drawing is only reported. ReadDrawings leaves it out of the pack and goes on.
static void Report(string file, SvgError error) => Console.Error.WriteLine($"{file}({error.Line}): {error.Message}");
