namespace Game;

/// <summary>The tile of the boss ladder.</summary>
public class ModeSelectBossBattle : ModeSelect
{
    /// <summary>The number of beaten bosses.</summary>
    public Label progressText = null!;
    public Label progressTextComplete = null!;

    public Node progressPad = null!;
    public Node completePad = null!;

    public override int BlockedLevel => AppSettings.permits.lvl_boss_battle;

    public override PopupType Screen => PopupType.BOSSBATTLE;

    protected override void ShowState()
    {
        var profile = Data.profile;
        var time = new Countdown(profile.bbt_exp, profile.exp_start);
        if (time.Left <= 0 && profile.bbt_id > 0)
        {
            profile.bbt_id = 0;
            profile.bbt_exp = 0;
        }
        if (profile.bbt_id <= 0)
        {
            modeState = ModeState.init;
            notification.Active = true;
            return;
        }

        var bosses = AppSettings.bossBattle.levels.Count;
        var beaten = Math.Clamp(profile.bbt_id - 1, 0, bosses);
        progressText.Text = progressTextComplete.Text = $"{beaten}/{bosses}";
        progressPad.Active = beaten < bosses;
        completePad.Active = beaten == bosses;
        ShowRunning(time);
    }
}
