using Engine.Art;
using Pack;
using SkiaSharp;

namespace Engine.Tests.Art;

public sealed class OutfitTests : IDisposable
{
    private static readonly string[] Middle = ["weapon", "shield", "helmet", "chest", "pants_c"];
    private static readonly string[] Right = ["gloves_r", "shoulders_r", "pants_r", "boots_ur", "boots_dr"];

    private static readonly Drawing Hero = SvgReader.Read("hero", Svg("", string.Concat(
        Middle.Select(name => $"<g id='{name}_slot' data-pivot='200 100'/>").Concat(
        Right.Select(name => $"<g id='{name}_slot' data-pivot='300 200'/><g id='{name[..^1]}l_slot' data-pivot='100 200'/>")))));

    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Items_drawn_for_the_right_side_are_mirrored_to_the_left()
    {
        var drawings = Read(File("tin", Whole));

        var (left, right) = (drawings["models/items/boots_tin_dl"].Root, drawings["models/items/boots_tin_dr"].Root);
        Assert.Equal(new SKPoint(100, 200), Assert.IsType<Part>(Assert.Single(left.Pieces)).Pivot);
        Assert.Equal(new SKPoint(300, 200), Assert.IsType<Part>(Assert.Single(right.Pieces)).Pivot);
        Assert.Equal(70, drawings["models/items/boots_tin_dl"].Whole.Bounds.MidX);
        Assert.Equal(330, drawings["models/items/boots_tin_dr"].Whole.Bounds.MidX);
    }

    [Fact]
    public void An_icon_is_filled_whatever_the_size_of_the_item()
    {
        foreach (var (name, icon) in Read(File("tin", Whole)).Where(drawing => drawing.Key.StartsWith("sprites/")))
        {
            using var bitmap = new SKBitmap(96, 96);
            using (var canvas = new SKCanvas(bitmap))
            {
                canvas.Scale(96 / icon.Width);
                canvas.DrawPicture(icon.Whole.Picture);
            }
            var inked = Enumerable.Range(0, 96 * 96).Where(i => bitmap.GetPixel(i % 96, i / 96).Alpha > 0).ToList();
            var (width, height) = (inked.Max(i => i % 96) - inked.Min(i => i % 96), inked.Max() / 96 - inked.Min() / 96);
            Assert.True(Math.Max(width, height) is > 85 and < 94, $"{name} covers {width} x {height}");
        }
    }

    [Fact]
    public void A_large_icon_has_thinner_lines_and_a_shadow()
    {
        var drawings = Read(File("tin", Whole));

        Assert.True(Edge("sprites/items/shield_tin.large") < Edge("sprites/items/shield_tin"));
        var shadow = Colour(drawings["sprites/items/shield_tin.large"], 128, 243);
        Assert.True(shadow.Red > 0x11 && shadow.Blue > 0x33, $"{shadow}");
        Assert.Equal(new SKColor(0xFF112233), Colour(drawings["sprites/items/shield_tin.large"], 128, 128));

        // Width of the outline, in 1/96 of the icon's width.
        int Edge(string name)
        {
            var icon = drawings[name];
            var line = SKColor.Parse("#2A1B3D");
            var column = (int)(icon.Width / 2);
            return Enumerable.Range(0, 96).Count(i => Colour(icon, column, (int)(i * icon.Width / 96)) == line) / 2;
        }
    }

    [Fact]
    public void A_variant_exchanges_colours_and_groups()
    {
        File("tin", Whole);
        var gold = Read(File("gold", Svg("data-base='tin' data-colours='#112233 #FFCC00'",
            "<g><g id='helmet'><rect x='9' y='9' width='30' height='30' fill='#112233'/></g></g>")));

        Assert.Equal(new SKColor(0xFFFFCC00), Colour(gold["models/items/weapon_gold"], 210, 110));
        Assert.Equal(new SKColor(0xFF112233), Colour(gold["models/items/helmet_gold"], 20, 20));
        Assert.Equal(0, Colour(gold["models/items/helmet_gold"], 210, 110).Alpha);

        var pot = Read(File("pot", Svg("data-base='tin gold'", "")));
        Assert.Equal(new SKColor(0xFF112233), Colour(pot["models/items/weapon_pot"], 210, 110));
        Assert.Equal(new SKColor(0xFF112233), Colour(pot["models/items/helmet_pot"], 20, 20));
    }

    [Fact]
    public void A_variant_in_another_light_keeps_shining_colours()
    {
        File("tin", Whole.Replace("<g id='helmet'>", "<g id='helmet' fill='#FFCC00' data-shines=''>"));
        var night = Read(File("night", Svg("data-base='tin' data-light='#8080FF'",
            "<g><g id='shield'><rect x='9' y='9' width='30' height='30' fill='#FFCC00'/></g></g>")));

        Assert.Equal(new SKColor(0xFF081133), Colour(night["models/items/weapon_night"], 210, 110));
        Assert.Equal(new SKColor(0xFFFFCC00), Colour(night["models/items/helmet_night"], 210, 110));
        Assert.Equal(new SKColor(0xFFFFCC00), Colour(night["models/items/shield_night"], 20, 20));
    }

    [Theory]
    [InlineData("", "<g>\n<g id='hat'/></g>", 3, "hat")]
    [InlineData("data-base='tin'", "<g>\n<g id='hat'/></g>", 3, "hat")]
    [InlineData("data-base='tin'", "<g>\n\n<g id='helmet'><path d='x'/></g></g>", 4, "path")]
    [InlineData("data-base='tin' data-colours='#445566 #FFCC00'", "", 1, "#445566")]
    [InlineData("data-base='tin' data-light='dim'", "", 1, "data-light")]
    [InlineData("data-base='tni'", "", 1, "tni")]
    [InlineData("", "<g id='helmet'/>", 1, "weapon")]
    public void A_mistake_is_named_with_its_line(string attributes, string content, int line, string named)
    {
        File("tin", Whole);
        var error = Assert.Throws<SvgError>(() => Read(File("wrong", Svg(attributes, content))));

        Assert.Equal(line, error.Line);
        Assert.Contains(named, error.Message);
    }

    private static string Whole => Svg("", "<g fill='#112233' stroke='#2A1B3D' stroke-width='7'>" + string.Concat(
        Middle.Select(name => $"<g id='{name}'><rect x='200' y='100' width='30' height='90'/></g>").Concat(
        Right.Select(name => $"<g id='{name}'><rect x='310' y='200' width='40' height='20'/></g>"))) + "</g>");

    private static string Svg(string attributes, string content) =>
        $"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 400 480' {attributes}>\n{content}</svg>";

    private static Dictionary<string, Drawing> Read(string file) => Outfit.Read(file, Hero).ToDictionary(d => d.Name);

    private static SKColor Colour(Drawing drawing, int x, int y)
    {
        using var bitmap = new SKBitmap(400, 480);
        using (var canvas = new SKCanvas(bitmap))
            canvas.DrawPicture(drawing.Whole.Picture);
        return bitmap.GetPixel(x, y);
    }

    private string File(string family, string svg)
    {
        var file = Path.Combine(folder, family + ".svg");
        System.IO.File.WriteAllText(file, svg);
        return file;
    }
}
