namespace Client;

/// <summary>Shows a countdown. It goes on while hidden; if it ends meanwhile, its action runs when it is shown again.</summary>
public class TimerItem : Component
{
    public Label? titleText;
    public Label? timeText;

    /// <summary>Called with the seconds left each time they change.</summary>
    public Action<int>? timerAction;

    private Countdown countdown;
    private int shown = -1;
    private bool counting;
    private Action? onFinishAction;

    public string title
    {
        get => titleText?.Text ?? "";
        set => titleText?.Text = value;
    }

    /// <summary>Starts a countdown of this many seconds.</summary>
    public void updateTime(int exp_time, Action? onFinishAction = null)
    {
        countdown = Countdown.FromNow(exp_time);
        this.onFinishAction = onFinishAction;
        shown = -1;
        counting = exp_time > 0;
        if (IsWorking)
            OnUpdate();
    }

    public void setOnFinishAction(Action? action) => onFinishAction = action;

    protected override void OnCreate()
    {
        timeText ??= Node.Child<Label>("Value");
        if (!counting)
            Show(0);
    }

    protected override void OnUpdate()
    {
        if (!counting)
            return;
        if (countdown.Passed > countdown.Seconds)
        {
            counting = false;
            Show(0);
            onFinishAction?.Invoke();
            return;
        }
        var left = countdown.Seconds - (int)MathF.Round(countdown.Passed);
        if (left == shown)
            return;
        Show(left);
        timerAction?.Invoke(left);
    }

    private void Show(int seconds)
    {
        shown = seconds;
        timeText?.Text = Misc.timeToString2(seconds);
    }
}
