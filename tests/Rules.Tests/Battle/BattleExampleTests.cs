namespace Rules.Tests;

/// <summary>A "normal" and an "interactive" fight, from the server's JSON to the health at the end.</summary>
public class BattleExampleTests : ConfiguredTest
{
    [Fact]
    public void The_steps_of_a_normal_fight_are_replayed()
    {
        var document = Json.Read<BattleData>("""
            {"gameId":"C1","gameType":"campaign","location":"lab","premium":0,"win":true,
             "players":[
              {"name":"Ann","hp":100,"skin":"gorvin","country":"INT","slots":{"weapon":["weapon_club","fire"],"helmet":["helmet_club"]}},
              {"bot_name":"Bot.rat1_s","hp":60,"skin":"rat1_s"}],
             "timeline":[
              {"id":1,"type":["attack"],"hp":[-25],"skill":["kick,physic"],"skill_prcnt":100},
              {"id":2,"type":["attack"],"hp":[-12],"skill":["push,physic"],"skill_prcnt":80},
              {"id":1,"type":["attack","crit,vampire"],"hp":[-18,5],"skill":["hook,fire","fire:2"],"skill_prcnt":90},
              {"id":2,"type":["attack","dodge"],"hp":[0],"skill":["push,physic"],"skill_prcnt":80,"debuff":"fire:-6"},
              {"id":1,"type":["attack"],"hp":[-14],"skill":["kick,physic"],"skill_prcnt":100}],
             "rewards":{"coins":50,"expa":10,"stars":3,"bonus_coins":25,"first_round":true}}
            """)!;
        var processor = new BattleProcessor(new Random(1)) { timeline = document.timeline! };
        var replay = new Replay(document.players![0].hp, document.players[1].hp);
        while (!replay.IsOver)
            replay.Play(processor.getTimelineStep());
        Assert.Equal(["100/35", "88/35", "93/17", "93/17", "93/11", "93/0"], replay.Course);
        Assert.Equal((5, 1), (processor.turns, processor.getTimelineStep().id));
        Assert.Equal(1, processor.turns);
        Assert.Equal(["kick,physic", "push,physic", "hook,fire", "push,physic", "kick,physic"], processor.getAllTimeLineSkills());
    }

    [Fact]
    public void The_steps_of_an_interactive_fight_are_computed()
    {
        var processor = new BattleProcessor(new Random(1))
        {
            dataBuffer = """
                {"gameId":"C1","gameType":"campaign","location":"lab","premium":0,"battle_hash":"h-1","bonus":"coins:50,healing",
                 "players":[{"name":"Ann","hp":100,"skin":"gorvin"},{"bot_name":"Bot.rat1_s","hp":60,"skin":"rat1_s"}],
                 "players_arr":{
                  "1":{"base_vars":{"health":100,"attack":20},"ext_vars":{},"skills":[["kick,physic",100]]},
                  "2":{"base_vars":{"health":60,"attack":10},"ext_vars":{},"skills":[["push,physic",80]]}}}
                """,
        };
        var replay = new Replay(100, 60);
        while (!replay.IsOver)
            replay.Play(processor.getInteractiveStep(-1));
        Assert.Equal(["100/40", "92/40", "92/20", "84/20", "84/0"], replay.Course);
        Assert.Equal(("h-1", false), (processor.battleHash, processor.isRage));
    }

    [Theory]
    [InlineData(3, new[] { -10, -5, 4 }, "-3 -3 -4", "-1 -1 -3", "1 1 2")]
    [InlineData(1, new[] { -7, 3, -2 }, "-7", "-2", "3")]
    [InlineData(2, new[] { 0 }, "0 0", "0 0", "0 0")]
    public void Damage_is_divided_between_the_hits_of_an_attack(
        int hits, int[] changes, string damage, string reflected, string drained)
    {
        var step = new BattleStep { hp = [.. changes] };
        step.SplitHits(hits);
        Assert.Equal(damage, string.Join(' ', step.damage!));
        Assert.Equal(reflected, string.Join(' ', step.damageReflect!));
        Assert.Equal(drained, string.Join(' ', step.damageVampire!));
    }

    [Fact]
    public void The_result_is_encrypted_in_the_format_of_the_server()
    {
        const string key = "000102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f";
        const string text = "+krmkwCnKkvdw3H9sV1rSZqKP3P25wxaP+sMruIOM4hx++tpeIsPDsKncRQd/2lt0Ivem7M4tXa392H2W5SPwA==";
        Assert.Equal(text, new BattleFinalData { battle_hash = "h-1", battle_res = "win", winner_health = 84 }.Seal(key));
        Assert.Equal(84, BattleFinalData.Open(text, key)!.winner_health);
        Assert.Null(BattleFinalData.Open(text, ""));
    }
}
