namespace Game;

/// <summary>The tile of the tournament against other players.</summary>
public class ModeSelectTournament : ModeSelect
{
    public Label placeText = null!;
    public Label medalsText = null!;

    public override int BlockedLevel => AppSettings.permits.lvl_tournament;

    public override PopupType Screen => PopupType.TOURNAMENT;

    protected override void OnCreate() => this.Listen<Tournament2Data>(_ => UpdateModeState());

    protected override void ShowState()
    {
        notification.Active = IndicatorsManager.Instance?.getIndicatorState("tournament") == true;
        var tour = Data.tournament;
        var time = new Countdown(tour.exp_time, tour.exp_start);
        if (time.Left > 0)
        {
            placeText.Text = Math.Max(1, tour.place).ToString();
            medalsText.Text = tour.wins.ToString();
            ShowRunning(time);
        }
        else if (OwnTournament.HasResults)
        {
            modeState = ModeState.finished;
            notification.Active = true;
        }
        else
        {
            modeState = ModeState.init;
        }
    }
}
