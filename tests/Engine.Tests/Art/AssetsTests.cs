using Engine.Art;
using Pack;

namespace Engine.Tests.Art;

public sealed class AssetsTests : IDisposable
{
    private const string Coin =
        "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 64 48'><circle cx='32' cy='24' r='20' fill='#FFC83D'/></svg>";

    private readonly string file = Path.GetTempFileName();
    private readonly List<string> log = [];

    public AssetsTests()
    {
        PackWriter.Write(file, [SvgReader.Read("sprites/icons/coin", Coin), SvgReader.Read("sprites/icons/ruby", Coin)]);
        Log.Written += Listen;
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        File.Delete(file);
    }

    [Theory]
    [InlineData("sprites/icons/coin")]
    [InlineData("Assets/sprites/icons/coin.png")]
    [InlineData("sprites/Assets/icons.prefab/coin")]
    public void A_drawing_is_found_by_any_form_of_its_path(string path)
    {
        Assets.Open(file);

        var sprite = Assets.Sprite(path);

        Assert.Equal(("sprites/icons/coin", 64, 48), (sprite!.Name, sprite.Width, sprite.Height));
        Assert.Equal(new(12, 4, 52, 44), sprite.Bounds);
        Assert.Empty(log);
    }

    [Fact]
    public void The_large_version_is_used_if_there_is_one()
    {
        var largeCoin = Coin.Replace("0 0 64", "0 0 80");
        PackWriter.Write(file,
            [SvgReader.Read("coin", Coin), SvgReader.Read("coin.large", largeCoin), SvgReader.Read("ruby", Coin)]);
        Assets.Open(file);

        Assert.Equal(80, Assets.Large(Assets.Sprite("coin")!).Width);
        Assert.Equal(64, Assets.Large(Assets.Sprite("ruby")!).Width);
        Assert.Empty(log);
    }

    [Fact]
    public void Drawings_of_an_added_pack_replace_those_of_the_first()
    {
        Assets.Open(file);
        Assert.Equal(64, Assets.Sprite("sprites/icons/coin")!.Width);
        var newer = Path.GetTempFileName();
        PackWriter.Write(newer, [SvgReader.Read("sprites/icons/coin", Coin.Replace("0 0 64", "0 0 80"))]);
        Assets.Add(newer);
        File.Delete(newer);

        Assert.Equal((80, 64), (Assets.Sprite("sprites/icons/coin")!.Width, Assets.Sprite("sprites/icons/ruby")!.Width));
    }

    [Fact]
    public void A_missing_drawing_is_null_and_logged_once()
    {
        Assets.Open(file);

        Assert.False(Assets.Has("sprites/icons/Coin"));
        Assert.Null(Assets.Sprite("Assets/sprites/icons/Coin.png"));
        Assert.Null(Assets.Drawing("sprites/icons/Coin"));
        Assert.Contains("sprites/icons/Coin", Assert.Single(log));
    }

    [Fact]
    public void A_damaged_drawing_is_null_and_the_others_stay()
    {
        var bytes = File.ReadAllBytes(file);
        File.WriteAllBytes(file, bytes[..^40]);
        Assets.Open(file);

        Assert.Null(Assets.Sprite("sprites/icons/ruby"));
        Assert.Null(Assets.Sprite("sprites/icons/ruby"));
        Assert.NotNull(Assets.Sprite("sprites/icons/coin"));
        Assert.Contains("sprites/icons/ruby", Assert.Single(log));
    }

    [Fact]
    public void Without_a_pack_everything_is_missing()
    {
        File.WriteAllText(file, "something else");
        Assets.Open(file);

        Assert.Null(Assets.Sprite("sprites/icons/coin"));
        Assert.Contains(file, log[0]);
    }

    private void Listen(LogKind kind, string message, string stack) => log.Add(message);
}
