using Desktop.Tests;
using Engine;
using LocalServer;

namespace Game.Tests;

/// <summary>The server has done what the player wanted, but he doesn't get to know, and tries again.</summary>
public sealed class LostAnswerTests : ConnectionTest
{
    private readonly DirectoryInfo players = Directory.CreateTempSubdirectory("players");
    private readonly LocalGame server;
    private readonly Wire wire;

    public LostAnswerTests()
    {
        server = LocalGame.Start(new DataFolder(players.FullName), Path.Combine(AppContext.BaseDirectory, "content"));
        wire = new Wire(server.Address);
        Const.useServer(wire.Address);
    }

    public override void Dispose()
    {
        base.Dispose();
        wire.Dispose();
        server.Stop();
        players.Delete(recursive: true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_he_tries_again_is_done_once(bool needsLogin)
    {
        var before = Ruby();
        wire.LoseAnswer();
        Assert.Equal("null", Buy());
        Assert.Equal([JsonLocalization.Localize("Err.No_answer")], HintsController.Instance!.Node.AllBelow<Label>().Select(static label => label.Text));
        if (needsLogin) LocalStorageController.saveSessionId("");
        Assert.Equal("buyRuby", Buy());
        var pack = Ruby() - before;
        Assert.InRange(pack, 1, 100);
        // Now that he has seen what he has, he means another one.
        Buy();
        Assert.Equal(before + 2 * pack, Ruby());
    }

    [Fact]
    public void A_fight_whose_answer_is_lost_takes_its_energy_once()
    {
        var before = Profile().energy!.count;
        wire.LoseAnswer();
        Fight();
        Assert.Equal("", LocalStorageController.getBattleData());
        Fight();
        Assert.NotEqual("", LocalStorageController.getBattleData());
        Assert.Equal(before - 10, Profile().energy!.count);

        void Fight() => Ask(() => Requests.getBattleData("campaign", "C1", 0), "battleData", "null");
    }

    private string? Buy() => Ask(() => Requests.doRequest("buyRuby", "shop2/ruby_buy", new() { ["key"] = "1" }), "buyRuby", "null").name;

    private int Ruby() => Profile().ruby;

    private ProfileData Profile() => Ask(() => Requests.doRequest("profileData", "main"), "profileData").Read<MainData>().profile;

    private NetworkDataParam Ask(Action ask, params string[] names)
    {
        Received.Clear();
        ask();
        Until(() => Received.Exists(answer => names.Contains(answer.name)), 0.1);
        return Received.First(answer => names.Contains(answer.name));
    }
}
