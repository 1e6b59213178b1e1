using Engine.Art;

namespace Bench;

/// <summary>The duel screen and the first seconds of its fight, when all images are drawn for the first time.</summary>
internal static class FightStart
{
    private const int Rounds = 4;
    private const int Frames = 180;

    private const string Slots = """
        "slots":{"weapon":["weapon_disco","fire"],"helmet":["helmet_disco"],"chest":["chest_disco"],"gloves":["gloves_disco"],
          "shoulders":["shoulders_disco"],"pants":["pants_disco"],"boots":["boots_disco"]}
        """;

    private const string Duel = $$"""
        {"location":"swamp","players":[{ "name":"Brakka","skin":"gorvin", "player_params":{ {{Slots}} } },{"name":"Zog","skin":"boss_turtle"}]}
        """;

    private const string Fight = $$"""
        {"gameType":"campaign","gameId":"C1","location":"swamp","players":[{ "name":"Brakka","skin":"gorvin", "hp":900000, {{Slots}} },{"name":"Zog","skin":"boss_turtle","hp":900000}],
         "players_arr":{
          "1":{"base_vars":{"health":900000,"attack":100},"ext_vars":{},"skills":[["slash,fire",100]]},
          "2":{"base_vars":{"health":900000,"attack":100},"ext_vars":{},"skills":[["push,physic",100]]} } }
        """;

    public static void Measure(string drawnBy)
    {
        var rounds = Enumerable.Range(0, Rounds).Select(_ => Play()).ToList();
        // The fastest of several rounds, so that other work of the machine doesn't count.
        var duel = Enumerable.Range(0, Frames).Select(frame => rounds.Min(round => round.Duel[frame])).ToList();
        var fight = Enumerable.Range(0, Frames).Select(frame => rounds.Min(round => round.Fight[frame])).ToList();
        Canvas.Report($"duel screen by the {drawnBy}, first frame", duel[0], "ms");
        Canvas.Report($"duel screen by the {drawnBy}, slowest other frame", duel.Skip(1).Max(), "ms");
        Canvas.Report($"fight by the {drawnBy}, first frame", fight[0], "ms");
        Canvas.Report($"fight by the {drawnBy}, slowest other frame of the first {Frames}", fight.Skip(1).Max(), "ms");
    }

    private static (double[] Duel, double[] Fight) Play()
    {
        Rasters.Clear();
        PopupManager.Instance.Open(PopupType.DUEL, new DuelOpenData { typeDuel = DuelOpenData.TypeDuel.campaign, levelName = "C1" });
        Canvas.Frame();
        var duel = Show(static () => EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = "campaignDuelData", dataBuffer = Duel }));
        var fight = Show(static () =>
        {
            PopupManager.Instance.CloseAll();
            PopupManager.Instance.Open(PopupType.BATTLE_INTERACTIVE, new BattleOpenData(Fight));
        });
        PopupManager.Instance.CloseAll();
        Canvas.Frame();
        return (duel, fight);
    }

    /// <returns>Milliseconds of each frame. The first one includes opening the screen.</returns>
    private static double[] Show(Action open) =>
    [
        .. Canvas.Measure(1, () =>
        {
            open();
            Canvas.Frame();
        }),
        .. Canvas.Measure(Frames - 1, Canvas.Frame),
    ];
}
