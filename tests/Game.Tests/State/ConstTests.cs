namespace Game.Tests;

public sealed class ConstTests : IDisposable
{
    public void Dispose()
    {
        Const.EC_HASH = Const.CDN_URL_DEV = "";
        Const.is_dev = false;
        Const.UseServer("");
    }

    [Theory]
    [InlineData("https://game.example/vemo/", "https://game.example/vemo")]
    [InlineData("http://127.0.0.1:5000/vemo", "http://127.0.0.1:5000/vemo")]
    [InlineData("http://localhost:5000", "http://localhost:5000")]
    [InlineData("http://game.example/vemo", "")]
    [InlineData("file:///etc/passwd", "")]
    [InlineData("game.example", "")]
    public void Only_encrypted_and_local_server_addresses_are_used(string url, string used)
    {
        Const.UseServer(url);

        Assert.Equal((used, used), (Const.SERVER_URL, Const.CDN_URL));
    }

    [Fact]
    public void Keys_and_addresses_come_from_the_settings()
    {
        Const.Configure("""
            {"is_dev": true, "SERVER_URL": "https://a.example", "CDN_URL_DEV": "https://b.example", "EC_HASH": "AB", "appVersion": "9", "CLAN_USER": "5"}
            """);

        Assert.Equal((true, "AB"), (Const.is_dev, Const.EC_HASH));
        Assert.Equal(("https://a.example", "https://b.example"), (Const.SERVER_URL, Const.CDN_URL));
        using var log = new LogLines();
        Const.Configure("not settings");
        Assert.Single(log.Lines);
        Assert.Equal("https://a.example", Const.SERVER_URL);
    }

    [Fact]
    public void Battle_speeds_depend_on_the_mode_and_a_missing_one_is_1()
    {
        using var files = new GameFiles();
        files.Write("battle", """{"batt_slow_animation_speed": {"normal": 0.5, "interactive": 0.25}}""");

        Const.updateBattleValues("interactive");

        Assert.Equal((0.25f, 1f), (Const.SLOW_ANIMATION_SPEED, Const.FAST_ANIMATION_SPEED));
        Assert.Throws<ArgumentException>(() => Const.updateBattleValues("arena"));
    }
}
