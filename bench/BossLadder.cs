using Engine;

namespace Bench;

/// <summary>The ladder of bosses while nobody touches it: the one in front breathes.</summary>
internal static class BossLadder
{
    private const int Frames = 300;

    /// <summary>The main screen has been shown before.</summary>
    public static void Measure()
    {
        PopupManager.Instance.Open(PopupType.BOSSBATTLE);
        Canvas.Frame();
        const string ladder = """{"id":3,"exp_time":200000,"my_buffs":"health:2;dodge:1","boss_buffs":"attack"}""";
        EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = "bossBattleData", dataBuffer = ladder });
        Canvas.ReportFrames("boss ladder", Frames);
    }
}
