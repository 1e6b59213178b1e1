namespace Game;

/// <summary>The tile of the mine. The mine opens together with the jeweller, who works with its gems.</summary>
public class ModeSelectMine : ModeSelect
{
    public override int BlockedLevel => AppSettings.permits.lvl_jewelry;

    public override PopupType Screen => PopupType.MINE_BATTLE_JOIN;

    protected override void ShowState()
    {
        var mine = Data.mine;
        var time = new Countdown(mine.timeleft, mine.exp_start);
        if (mine.state == "play" && time.Left <= 0)
            mine.state = "fin";
        switch (mine.state)
        {
            case "play":
                ShowRunning(time);
                break;
            case "fin":
                modeState = ModeState.finished;
                notification.Active = true;
                break;
            default:
                modeState = ModeState.init;
                break;
        }
    }
}
