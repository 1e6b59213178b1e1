namespace Game.Tests;

public class BattleDataTests : ConnectionTest
{
    [Theory]
    [InlineData("campaign", "C5", 0, "//battle/campaign_init key=C5")]
    [InlineData("duel", "", 7, "//battle/duel id=7")]
    [InlineData("tournament", "", 0, "//battle/tournament ")]
    public void A_fight_is_requested_by_its_level_or_opponent_and_can_be_repeated(
        string type, string level, int opponent, string asked)
    {
        Files.Write("global", """{"battle_modes":{"campaign":"interactive"}}""");
        var session = LocalStorageController.session;
        session.Set("gameId", "old");
        session.Set("gamePrfId", 1);
        Server.Answer(asked.Split(' ')[0], """{"steps":[]}""");
        Network.getBattleData(type, level, opponent);
        Assert.Equal((type, level == "" ? "old" : level, opponent == 0 ? 1 : opponent),
            (session.GetText("gameType"), session.GetText("gameId"), session.GetInt("gamePrfId")));
        Until(() => Answers.Count == 1);

        Assert.Equal([asked], Server.Requests);
        Assert.Equal(("battleData", """{"steps":[]}"""), (Answers[0].name, Answers[0].dataBuffer));
        Assert.Equal("""{"steps":[]}""", LocalStorageController.getBattleData());
    }

    [Theory]
    [InlineData("[]", 1)]
    [InlineData("", 1)]
    [InlineData("<html>", 0)]
    [InlineData("""{"error":1001}""", 0)]
    public void Without_a_fight_the_input_is_free_again(string text, int announced)
    {
        LocalStorageController.setBattleData("older");
        Server.Answer("//battle/duel", text);
        Network.getBattleData("duel", "", 7);
        Until(() => !Scene.Child("ScreenLocker")!.Active);
        Assert.Equal((announced, announced > 0 ? "" : "older"), (Answers.Count, LocalStorageController.getBattleData()));
        Assert.All(Answers, answer => Assert.Equal(("battleData", text), (answer.name, answer.dataBuffer)));
    }
}
