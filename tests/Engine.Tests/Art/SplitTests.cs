using Engine.Art;
using Pack;
using SkiaSharp;
using Svg.Skia;

namespace Engine.Tests.Art;

public class SplitTests
{
    private const string Figure = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
         <defs><linearGradient id="fade" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="100">
          <stop offset="0" stop-color="#f00"/><stop offset="1" stop-color="#00f"/></linearGradient></defs>
         <g stroke="#2A1B3D" stroke-width="5" fill="url(#fade)" transform="translate(5 5)">
          <rect x="5" y="5" width="70" height="20"/>
          <title>No picture</title>
          <g id="body" data-pivot="50 90" data-depth="0.3" fill-opacity=".5">
           <!-- nor this -->
           <rect x="20" y="10" width="50" height="60"/>
           <g id="hand" data-pivot="30 40"/>
           <circle cx="50" cy="50" r="20"/>
           <g><g id="head" data-pivot="50 30"><circle cx="50" cy="30" r="15" stroke-width="2"/></g><path d="M20 60h60"/></g>
          </g>
          <path d="M5 80h70" stroke-dasharray="4 9"/>
         </g>
        </svg>
        """;

    [Fact]
    public void All_parts_together_look_like_the_whole_picture()
    {
        using var svg = new SKSvg();
        using var whole = Paint(canvas => canvas.DrawPicture(svg.FromSvg(Figure)));
        using var parts = Paint(canvas => canvas.DrawPicture(SvgReader.Read("figure", Figure).Whole.Picture));

        var difference = whole.Bytes.Zip(parts.Bytes, (a, b) => Math.Abs(a - b)).Max();

        Assert.NotEqual(default, whole.GetPixel(100, 100));
        Assert.InRange(difference, 0, 3);
    }

    [Fact]
    public void Parts_and_pictures_keep_their_drawing_order()
    {
        var drawing = SvgReader.Read("figure", Figure);

        Assert.Equal("~ body(~ hand() ~ head(~) ~) ~", Outline(drawing.Root));
        Assert.Equal(new SKPoint(30, 40), drawing.Root.Find("hand")!.Pivot);
        Assert.Equal("0.3", drawing.Root.Find("body")!.Data["depth"]);
        Assert.Null(drawing.Root.Find("tail"));
        Assert.Same(drawing.Whole, drawing.Whole);
    }

    [Fact]
    public void Only_parts_may_stick_out_of_the_frame_and_icons_a_little()
    {
        const string start = "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 100 100\">";
        const string circle = "<circle cx=\"100\" cy=\"50\" r=\"30\"/>";

        var sprite = SvgReader.Read("a", $"{start}{circle}</svg>").Whole;
        var part = SvgReader.Read("a", $"{start}<g id=\"a\" data-pivot=\"0 0\">{circle}</g></svg>").Root.Find("a")!;

        var icon = SvgReader.Read("sprites/icons/a", $"{start}{circle}</svg>").Whole;

        Assert.Equal(new SKRect(70, 20, 100, 80), sprite.Bounds);
        Assert.Equal(new SKRect(70, 20, 105, 80), icon.Bounds);
        Assert.InRange(((Sprite)part.Pieces[0]).Bounds.Right, 130, 131);
    }

    [Theory]
    [InlineData(3, "<path d='M0 0h9z'>")]
    [InlineData(2, "<path d='nonsense'/>")]
    [InlineData(2, "<path d='M0 0h9z' fill='url(#gone)'/>")]
    [InlineData(2, "<text>Hello</text>")]
    [InlineData(2, "<g id='a' data-pivot='5'/>")]
    [InlineData(2, "<g opacity='.5'><g id='a' data-pivot='5 5'/></g>")]
    [InlineData(3, "<g id='a'/>\n<g id='a'/>")]
    public void A_mistake_is_named_with_its_line(int line, string content)
    {
        var text = $"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 100 100'>\n{content}\n</svg>";

        Assert.Equal(line, Assert.Throws<SvgError>(() => SvgReader.Read("a", text)).Line);
    }

    private static string Outline(Part part) => string.Join(' ', part.Pieces.Select(piece =>
        piece is Part child ? $"{child.Name}({Outline(child)})" : "~"));

    private static SKBitmap Paint(Action<SKCanvas> draw)
    {
        var bitmap = new SKBitmap(200, 200);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(2);
        draw(canvas);
        return bitmap;
    }
}
