using Engine;

namespace Game.Tests;

/// <summary>The server has carried out a request, but its answer is lost, and the player tries again.</summary>
public sealed class LostAnswerTests : PlayTest
{
    private int Coins => LoadProfile().profile.coins;

    private float Energy => LoadProfile().profile.energy!.count;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_repeated_request_is_carried_out_once(bool needsLogin)
    {
        StartServer();
        var before = Coins;
        Wire.LosesAnswers = true;
        Assert.Equal("null", Buy());
        var hints = HintsController.Instance!.Node.FindAllBelow<Label>().Select(static label => label.Text);
        Assert.Equal([JsonLocalization.Localize("Err.No_answer")], hints);
        Wire.LosesAnswers = false;
        if (needsLogin)
            LocalStorageController.saveSessionId("");
        Assert.Equal("buyCoins", Buy());
        Assert.Equal(before + 20, Coins);
        // The player has seen the result, so this is a new purchase.
        Buy();
        Assert.Equal(before + 40, Coins);

        string? Buy()
        {
            Dictionary<string, string> form = new() { ["resources"] = "coins:20" };
            return AwaitAnswer(() => Network.doRequest("buyCoins", "shop2/resources_buy", form), "buyCoins", "null").name;
        }
    }

    [Fact]
    public void A_fight_takes_its_energy_once()
    {
        StartServer();
        var (before, isLost) = (Energy, false);
        EventManager.StartListening("onRequestRefused", _ => isLost = true);
        Wire.LosesAnswers = true;
        Fight();
        Until(() => isLost);
        Wire.LosesAnswers = false;
        AwaitAnswer(Fight, "battleData");
        Assert.NotEqual("", LocalStorageController.getBattleData());
        Assert.Equal(before - 5, Energy);

        void Fight() => Network.getBattleData("campaign", "C1", 0);
    }
}
