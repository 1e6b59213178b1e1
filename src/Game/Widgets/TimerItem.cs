namespace Game;

/// <summary>A countdown. Time goes on while it is hidden; one that ran out meanwhile ends when it is shown again.</summary>
public class TimerItem : Component
{
    public Label? titleText;
    public Label? timeText;

    /// <summary>Hears the seconds left each time they change.</summary>
    public Action<int>? timerAction;

    private double startTime;
    private int exp_time;
    private int shown = -1;
    private bool counting;
    private Action? onFinishAction;

    public string title
    {
        get => titleText?.Text ?? "";
        set => titleText?.Text = value;
    }

    /// <summary>Counts down from now.</summary>
    public void updateTime(int exp_time, Action? onFinishAction = null)
    {
        (this.exp_time, this.onFinishAction) = (exp_time, onFinishAction);
        startTime = Time.Real;
        shown = -1;
        counting = exp_time > 0;
        if (Working) OnUpdate();
    }

    public void setOnFinishAction(Action? action) => onFinishAction = action;

    protected override void OnCreate()
    {
        timeText ??= Node.Child<Label>("Value");
        if (!counting) Show(0);
    }

    protected override void OnUpdate()
    {
        if (!counting) return;
        var passed = Time.Real - startTime;
        if (passed > exp_time)
        {
            counting = false;
            Show(0);
            onFinishAction?.Invoke();
            return;
        }
        var left = exp_time - (int)Math.Round(passed);
        if (left == shown) return;
        Show(left);
        timerAction?.Invoke(left);
    }

    private void Show(int seconds)
    {
        shown = seconds;
        timeText?.Text = Misc.timeToString2(seconds);
    }
}
