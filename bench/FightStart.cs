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
        {"gameType":"campaign","gameId":"C1","location":"swamp",
         "players":[{ "name":"Brakka","skin":"gorvin", "hp":900000, {{Slots}} },{"name":"Zog","skin":"boss_turtle","hp":900000}],
         "players_arr":{
          "1":{"base_vars":{"health":900000,"attack":100},"ext_vars":{},"skills":[["slash,fire",100]]},
          "2":{"base_vars":{"health":900000,"attack":100},"ext_vars":{},"skills":[["push,physic",100]]} } }
        """;

    public static void Measure(string drawnBy)
    {
        var frames = Canvas.FastestOf(Rounds, Play);
        var (duel, fight) = (frames[..Frames], frames[Frames..]);
        Canvas.Report($"duel screen by the {drawnBy}, first frame", duel[0], "ms");
        Canvas.Report($"duel screen by the {drawnBy}, slowest other frame", duel.Skip(1).Max(), "ms");
        Canvas.Report($"fight by the {drawnBy}, first frame", fight[0], "ms");
        Canvas.Report($"fight by the {drawnBy}, slowest other frame of the first {Frames}", fight.Skip(1).Max(), "ms");
    }

    /// <returns>Milliseconds of each frame of the duel screen, then of the fight.</returns>
    private static double[] Play()
    {
        Rasters.Clear();
        var level = new DuelOpenData { typeDuel = DuelOpenData.TypeDuel.campaign, levelName = "C1" };
        PopupManager.Instance.Open(PopupType.DUEL, level);
        Canvas.Frame();
        var duel = Show(static () => Server.Answer("campaignDuelData", Duel));
        var fight = Show(static () =>
        {
            PopupManager.Instance.CloseAll();
            PopupManager.Instance.Open(PopupType.BATTLE_INTERACTIVE, new BattleOpenData(Fight));
        });
        PopupManager.Instance.CloseAll();
        Canvas.Frame();
        return [.. duel, .. fight];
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
