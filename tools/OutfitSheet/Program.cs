/*
 * Draws one band of the sheet for each family: both heroes wearing the outfit at the left, and a
 * column of item icons in two sizes at the right. Outfit.Read gives worn drawings and icons
 * together, and they are looked up by name. Draw walks through a hero's parts and adds what is
 * worn, while Show places each picture. All of them use the one canvas, whose origin moves down by
 * a band after each family.
 */
using Engine.Art;
using Pack;
using SkiaSharp;

// Draws outfits to a picture, directly from the content folder: on both heroes, and as icons in both sizes on the colours of the
// rarities. Groups with a minus before their name are left out:
//   dotnet run --project tools/OutfitSheet kitchen barbecue -shield
var off = args.Where(arg => arg[0] == '-').Select(arg => arg[1..]).ToList();
var families = args.Where(arg => arg[0] != '-').ToList();
if (families.Count == 0)
{
    Console.Error.WriteLine("usage: OutfitSheet FAMILY... [-GROUP...]");
    return 2;
}

const int width = 1320;
const int height = 780;
const float zoom = 1.3f;
// Items as they are named in icons. These differ from the anchor groups: "boots" is one icon but
// four groups.
string[] slots = ["weapon", "gloves", "shoulders", "boots", "shield", "helmet", "chest", "pants", "armor"];
uint[] rarities = [0xFF6C818D, 0xFF64AD16, 0xFF1E7DE6, 0xFF9827DA, 0xFFFF9D26, 0xFFE52A42];

var heroes = new[] { "gorvin", "gorvin_f" }
    .Select(name => SvgReader.Read(name, File.ReadAllText($"content/models/{name}.svg")))
    .ToList();
using var sheet = new SKBitmap(width, height * families.Count);
using var canvas = new SKCanvas(sheet);
using var paint = new SKPaint();
canvas.Clear(new SKColor(0xFF47788A));
foreach (var family in families)
{
    var file = $"content/outfits/{family}.svg";
    Dictionary<string, Drawing> drawings;
    try
    {
        drawings = Outfit.Read(file, heroes[0]).ToDictionary(drawing => drawing.Name);
    }
    catch (SvgError error)
    {
        Console.Error.WriteLine($"{file}({error.Line}): error: {error.Message}");
        // One unreadable family ends the run before any picture is saved.
        return 1;
    }

    for (var i = 0; i < heroes.Count; i++)
        Show(40 + i * 520, 120, zoom, () => Draw(heroes[i].Root, family, drawings));
    for (var i = 0; i < slots.Length; i++)
    {
        var icon = drawings[$"sprites/items/{slots[i]}_{family}"];
        Icon(icon, rarities[i % 6], 1150, 20 + i * 84, 64);
        // The offset of 3 gives each item two different colours: the fifth (i = 4) gets rarities 4
        // and 1.
        Icon(icon, rarities[(i + 3) % 6], 1225, 4 + i * 84, 80);
    }
    canvas.Translate(0, height);
}
Directory.CreateDirectory("artifacts");
using (var stream = File.Create("artifacts/outfits.png"))
    sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
Console.WriteLine("artifacts/outfits.png");
return 0;

// Draws a part's own pieces, then the item worn there, so the item covers them. "boots_ul_slot"
// without its last 5 letters is the group "boots_ul", worn as "models/items/boots_kitchen_ul".
// Groups to leave out must match in full: "-gloves_l" works, "-gloves" matches none.
void Draw(Part part, string family, Dictionary<string, Drawing> drawings)
{
    foreach (var piece in part.Pieces)
        if (piece is Sprite sprite)
            canvas.DrawPicture(sprite.Picture);
        else
            Draw((Part)piece, family, drawings);
    if (!part.Name.EndsWith("_slot") || off.Contains(part.Name[..^5]))
        return;
    if (drawings.TryGetValue(Outfit.NameOf(family, part.Name[..^5]), out var worn))
        Draw(worn.Root, family, drawings);
}

void Icon(Drawing icon, uint colour, float x, float y, float size)
{
    paint.Color = new SKColor(colour);
    canvas.DrawRoundRect(x, y, size, size, 10, 10, paint);
    Show(x, y, size / icon.Width, () => canvas.DrawPicture(icon.Whole.Picture));
}

// Moves before scaling, so x and y are pixels of the band whatever the scale. Restore keeps the
// shift of the current band for the next call.
void Show(float x, float y, float scale, Action draw)
{
    canvas.Save();
    canvas.Translate(x, y);
    canvas.Scale(scale);
    draw();
    canvas.Restore();
}
