using Engine.Animation;

namespace Game;

/// <summary>A tab on which the smith begins something that takes him hours, and on which the player fetches it.</summary>
public abstract class JobPage : WorkshopPage
{
    /// <summary>Seen while he has nothing to do there.</summary>
    public Node switchCreate = null!;

    public PriceList priceList = null!;
    public Label timeText = null!;
    public JobPanel job = null!;

    protected abstract WorkshopCreateData data { get; }

    /// <summary>What such a job takes in all.</summary>
    protected abstract int hours { get; }

    /// <summary>The name of the red dot that calls the player.</summary>
    protected abstract string dot { get; }

    protected abstract Animator machine { get; }

    /// <summary>What the smith says before it, at it and after it.</summary>
    protected abstract string[] sayings { get; }

    public override void Open()
    {
        Redraw();
        if (job.state == JobState.Done) SoundManager.Instance?.Play("Forge_done");
        stage.Say(sayings[(int)job.state]);
    }

    protected void Ask(string request, string path, Dictionary<string, string>? form = null, BuyResourcesData? price = null) =>
        NetworkController.Instance?.doRequest(request, path, form, spendResources: price);

    protected void SetDot(bool isOn, int seconds) => IndicatorsManager.Instance?.setIndicatorState(dot, isOn, seconds);

    /// <summary>Lets the job go on from what is known of it.</summary>
    protected void Begin()
    {
        job.onDone = Open;
        job.Begin(data, hours);
    }

    protected void Begin(string state, int seconds)
    {
        (data.state, data.timeleft) = (state, seconds);
        Begin();
        SetDot(seconds < 2, seconds);
        SoundManager.Instance?.Play("Forge_start");
        Open();
    }

    protected void SpeedUp(WorkshopSpeedupData answer)
    {
        data.timeleft = answer.timeleft;
        Begin();
        SetDot(answer.timeleft <= 0, answer.timeleft);
        Open();
    }

    protected void Collect(string state, CharacterItemData? made)
    {
        data.state = state;
        SetDot(false, 0);
        Redraw();
        if (made != null) workshop.Open(PopupType.ITEM_SCREEN, new ItemScreenOpenData { items = [made], onClosePopupAction = () => SetDot(false, -1) });
    }

    protected void Redraw()
    {
        if (!Node.Active) return;
        var isIdle = job.state == JobState.Idle;
        switchCreate.Active = isIdle;
        job.Node.Active = !isIdle;
        job.Redraw();
        stage.ShowMachine(machine, job.state);
        ShowResult();
        if (isIdle) ShowChoice();
    }

    /// <summary>What will come of it, here and while it is under way.</summary>
    protected abstract void ShowResult();

    protected abstract void ShowChoice();
}
