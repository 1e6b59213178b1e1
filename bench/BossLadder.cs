namespace Bench;

/// <summary>The boss ladder without input. Only the current boss moves.</summary>
internal static class BossLadder
{
    private const int Frames = 300;

    public static void Measure()
    {
        PopupManager.Instance.Open(PopupType.BOSSBATTLE);
        Canvas.Frame();
        const string ladder = """{"id":3,"exp_time":200000,"my_buffs":"health:2;dodge:1","boss_buffs":"attack"}""";
        Server.Answer("bossBattleData", ladder);
        Canvas.ReportFrames("boss ladder", Frames);
    }
}
