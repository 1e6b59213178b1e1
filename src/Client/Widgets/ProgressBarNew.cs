using Engine.Animation;

namespace Client;

/// <summary>
/// A progress bar that moves smoothly to a new value, and shows one node below its goal and another one when it is reached.
/// </summary>
public class ProgressBarNew : Component
{
    public Label? currentText;
    public Label? needText;

    /// <summary>Plays its clip "change" when the value changes.</summary>
    public Animator? animationResponse;

    /// <summary>Seconds until a change is shown.</summary>
    public float barResponseDelayTime;

    public float animationTime = 0.5f;
    public bool animationBarOnChange = true;

    /// <summary>Shown until the goal is reached.</summary>
    public Node? hideObject;

    /// <summary>Shown once the goal is reached.</summary>
    public Node? showObject;

    private float from, to, fill;
    private float timer;
    private bool animationState;
    private Steps? delay;
    private Action? callbackAction;

    public int Current { get; set; }

    public int Need
    {
        get;
        set
        {
            field = value;
            needText?.Text = value.ToString();
        }
    } = 10;

    /// <summary>Runs each time after a change was fully shown.</summary>
    public Action? onValueChangedAction { get; set; }

    private float Share => Need > 0 ? MathF.Min((float)Current / Need, 1) : 1;

    /// <summary>Runs once, after the next change was fully shown.</summary>
    public void AddCallback(Action action) => callbackAction += action;

    public void changeValueTo(int newValue, bool withoutAnimation = false)
    {
        Current = newValue;
        delay?.Stop();
        if (withoutAnimation || !IsWorking)
        {
            Change(animated: false);
        }
        else if (barResponseDelayTime > 0)
        {
            delay = Run(async steps =>
            {
                await steps.Seconds(barResponseDelayTime);
                Change(animated: true);
            });
        }
        else
        {
            Change(animated: true);
        }
    }

    protected override void OnCreate()
    {
        Fill(Share);
        currentText?.Text = Current.ToString();
        needText?.Text = Need.ToString();
        ShowGoal();
    }

    protected override void OnUpdate()
    {
        if (!animationState)
            return;
        timer += Time.Delta;
        var done = MathF.Min(timer / animationTime, 1);
        Fill(from + (to - from) * done * done * (3 - 2 * done));
        if (done == 1)
            Complete();
    }

    /// <summary>
    /// Completes a running change, so that callbacks run, and the bar has its final value when it is shown again.
    /// </summary>
    protected override void OnDisable()
    {
        if (!animationState && callbackAction == null && fill == Share)
            return;
        animationState = false;
        Change(animated: false);
    }

    private void Change(bool animated)
    {
        if (animationState)
            Complete();
        currentText?.Text = Current.ToString();
        if (animated)
            animationResponse?.Play("change");
        if (animated && animationBarOnChange)
        {
            from = fill;
            to = Share;
            timer = 0;
            animationState = true;
            return;
        }
        Fill(Share);
        Complete();
    }

    private void Complete()
    {
        animationState = false;
        ShowGoal();
        var callback = callbackAction;
        callbackAction = null;
        callback?.Invoke();
        onValueChangedAction?.Invoke();
    }

    private void ShowGoal()
    {
        hideObject?.Active = Current < Need;
        showObject?.Active = Current >= Need;
    }

    private void Fill(float share)
    {
        fill = share;
        Node.SetFill(share);
    }
}
