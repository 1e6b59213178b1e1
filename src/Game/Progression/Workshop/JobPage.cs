using Engine.Animation;

namespace Game;

/// <summary>
/// Base of the tabs with a job that takes the smith hours: the player starts it here, and collects the result later.
/// </summary>
public abstract class JobPage : WorkshopPage
{
    /// <summary>Shown while no job is running or waits to be collected.</summary>
    public Node switchCreate = null!;

    public PriceList priceList = null!;
    public Label timeText = null!;
    public JobPanel job = null!;

    /// <summary>Duration of the whole job.</summary>
    protected abstract int hours { get; }

    protected abstract Animator machine { get; }

    /// <summary>What the smith says before, during and after the job: one text for each <see cref="JobState"/>.</summary>
    protected abstract string[] sayings { get; }

    public override void Init(WorkshopController controller)
    {
        base.Init(controller);
        job.onDone = Open;
    }

    public override void Open()
    {
        Refresh();
        if (job.state == JobState.Done)
            SoundManager.Instance?.Play("Forge_done");
        stage.Say(sayings[(int)job.state]);
    }

    /// <summary>See <see cref="JobPanel.SetJob"/>.</summary>
    protected void SetJob(string state, int secondsLeft, bool isNew = false) =>
        job.SetJob(state, secondsLeft, hours * 3600, isNew);

    protected void StartJob(string state, int seconds)
    {
        SetJob(state, seconds, isNew: true);
        SoundManager.Instance?.Play("Forge_start");
        Open();
    }

    protected void SpeedUp(WorkshopSpeedupData answer)
    {
        SetJob("inprogress", answer.timeleft);
        Open();
    }

    protected void OnCollected(string state, CharacterItemData? made)
    {
        SetJob(state, secondsLeft: 0);
        Open();
        if (made != null)
            workshop.Open(PopupType.ITEM_SCREEN, new ItemScreenOpenData { items = [made] });
    }

    public override void Refresh()
    {
        if (!Node.Active)
            return;
        job.Redraw();
        switchCreate.Active = job.state == JobState.Idle;
        stage.ShowMachine(machine, job.state);
        ShowResult();
        if (job.state != JobState.Idle)
            return;
        timeText.Text = hours + JsonLocalization.Localize("Time.h");
        ShowChoice();
    }

    /// <summary>Shows what the job will bring, before and while it runs.</summary>
    protected abstract void ShowResult();

    protected abstract void ShowChoice();
}
