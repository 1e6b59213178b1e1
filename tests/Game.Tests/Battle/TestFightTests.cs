using Engine;

namespace Game.Tests;

public class TestFightTests : ServerTest
{
    [Theory]
    [InlineData("campaign")]
    [InlineData("tournament")]
    public void Fights_for_tests_of_every_kind_need_no_server(string type)
    {
        Layouts.Use(name => name == "Battle/BattleInteractive" ? "<Popup inset='0' />" : Engine.Content.Read($"layouts/{name}.xml"));
        var tests = Layouts.Find("Core/FightTest")!.Create<dev_battle>(Root)!;
        Frames(2);
        Tap(tests.Node.Find(Misc.UppercaseFirst(type))!);
        Until(() => Screens.GetDataPopup(PopupType.BATTLE_INTERACTIVE) is { IsLoaded: true });
        Assert.False(tests.Exists);

        var fight = Json.Read<BattleData>(Screens.GetDataPopup(PopupType.BATTLE_INTERACTIVE)!.Get<BattleOpenData>()!.dataBuffer)!;
        var health = fight.players!.ConvertAll(player => player.hp);
        foreach (var step in fight.timeline!)
        {
            Assert.All(health, left => Assert.True(left > 0));
            health[2 - step.id] += step.hp![0];
            health[step.id - 1] += step.hp.Skip(1).Sum() + (step.debuff.Length > 0 ? int.Parse(step.debuff.Split(':')[1]) : 0);
        }
        Assert.Equal((type, 0, true), (fight.gameType, health[1], health[0] > 0));
        Assert.Equal(0, Fighter.Read(Json.Tree(BattleConfig.testDataBuffer)!["players_arr"]!["2"]).Health - fight.players[1].hp);
        Assert.Empty(Server.Asked);
    }
}
