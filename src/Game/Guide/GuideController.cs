namespace Game;

/// <summary>
/// Leads new players through the game. Screens tell it at fixed moments what happens, by a trigger word or by asking for
/// the next step; the steps themselves are rows of "introdata_base.json". One step runs at a time.
/// </summary>
public partial class GuideController : Component
{
    // The numbers with which the analytics know the beginning and the end of a tutorial.
    private const int TutorialStart = -1;
    private const int TutorialEnd = -2;

    /// <summary>Tells in the log why a step starts or not, in development only.</summary>
    public bool debugOn;

    /// <summary>A battle or the mine battle is running.</summary>
    public bool inGame;

    /// <summary>The steps started since the last sequence ended: they don't start again.</summary>
    private readonly HashSet<string> stepsDone = [];

    /// <summary>The sequences that led to a screen that isn't there. By the next start it may be.</summary>
    private readonly HashSet<int> givenUp = [];

    /// <summary>The screen that has the running step in hand. If it goes without a word, the step is over.</summary>
    private PopupLoadData? performer;

    public static GuideController? Instance { get; private set; }

    /// <summary>A dialog of the guide is up.</summary>
    public bool isDialogOpen => Screens.GetDataPopups(PopupType.GUIDE_DIALOG).Count > 0;

    /// <summary>The player is in the middle of a lesson, or it isn't known yet whether he is.</summary>
    public bool IsTeaching => isAsking || isDialogOpen || IsStepRunning || (CurrentId > 0 && NextSeqId > 0);

    private static PopupManager Screens => PopupManager.Instance;

    private bool IsStepRunning => CurrentSeqId > 0 && performer is { } entry && Screens.GetDataPopups(entry.Config.popupType).Contains(entry);

    /// <summary>
    /// Starts the step that fits, if any: the one with these numbers, or else the first that answers the trigger.
    /// </summary>
    /// <param name="parentPopupData">The row of the screen that calls.</param>
    public void doGuide(ConfigPopup? parentPopupData, string trigger, string value = "", int id = 0, int seq_id = 0)
    {
        Note($"Guide: {trigger} - {value}, {id} - {seq_id}, {parentPopupData?.popupType}");
        if (AppData.profileData.profile.skin.Length == 0 || isAsking) return;
        if (isDialogOpen)
        {
            Note("Dialog is open (break)");
            return;
        }
        if (IsHidden(parentPopupData))
        {
            Note("Screen is hidden (break)");
            return;
        }
        if (CurrentSeqId > 0 && !IsStepRunning) setGuideDone();

        var step = id > 0 && seq_id > 0 ? getGuideItemById(id, seq_id) : trigger.Length > 0 ? getGuideItemByTrigger(trigger, value) : null;
        if (step == null)
        {
            Note("Guide step not found");
            return;
        }
        Note($"Found {step.id} - {step.seq_id}");
        if (CanStart(step, parentPopupData)) Start(step, parentPopupData);
    }

    /// <summary>Goes on with the running sequence. False if it has no further step.</summary>
    public bool doNextGuideStep(ConfigPopup? parentPopupData)
    {
        var (id, next) = (CurrentId, NextSeqId);
        if (id <= 0 || next <= 0) return false;
        doGuide(parentPopupData, "", "", id, next);
        return true;
    }

    /// <summary>The player has done what the running step wanted.</summary>
    public void setGuideDone()
    {
        if (CurrentId > 0 && CurrentSeqId > 0 && getGuideItemById(CurrentId, CurrentSeqId) is { } step)
        {
            if (step.done) setSequenceDone(step.id);
            Report(step, "Finish");
            if (step.stat_step_id > 0)
            {
                if (step.stat_state == "start") StatDevToDev.TutorialStep(TutorialStart);
                StatDevToDev.TutorialStep(step.stat_step_id);
                if (step.stat_state == "finish") StatDevToDev.TutorialStep(TutorialEnd);
            }
        }
        CurrentSeqId = 0;
        performer = null;
    }

    /// <summary>What the running step was about is gone before the player could do it. The sequence comes again when it fits.</summary>
    public void Postpone()
    {
        if (CurrentSeqId == 0) return;
        stepsDone.RemoveWhere(static key => key.StartsWith($"{CurrentId}_"));
        LeaveSequence();
        CurrentSeqId = 0;
        performer = null;
    }

    /// <summary>A screen isn't there. If a sequence has led the player to it, he isn't led there again in this run.</summary>
    public void giveUp()
    {
        if (CurrentId <= 0 || CurrentSeqId > 0) return;
        givenUp.Add(CurrentId);
        LeaveSequence();
    }

    protected override void OnCreate()
    {
        Instance = this;
        // Few sequences are left open by the end of a run.
        if (Settings.GetInt("Guide_BreakSeqId") == 0) CurrentId = 0;
        this.ListenToAnswer("getGuide", answer =>
        {
            if (answer.Read<GuideDoneData>().value is { } known) updateGuideProgress(known);
        });
        this.ListenToAnswer("setGuide", _ => OnSent());
        this.Listen<AnimationEventParam>("battleEvent", battleEvent);
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }

    /// <summary>Comics are to be heard too; a battle plays its sounds itself.</summary>
    private void battleEvent(AnimationEventParam happening)
    {
        if (!inGame && happening is { name: "playSound", value_str: { Length: > 0 } sound }) SoundManager.Instance?.Play(sound);
    }

    /// <summary>Something else covers the whole screen. It asks again when it is seen.</summary>
    private static bool IsHidden(ConfigPopup? caller) =>
        caller != null && Screens.GetPopup(caller.popupType) is { Node.IsShown: false, popupData.IsLoaded: true };

    private bool CanStart(SettingsGuideItem step, ConfigPopup? caller)
    {
        // The campaign's kind has kept the slip of its first day.
        var wanted = step.parent_popup.ToLowerInvariant() is "campaign" ? "campaing" : step.parent_popup.ToLowerInvariant();
        var from = (caller?.popupType ?? PopupType.NONE).ToString().ToLowerInvariant();
        if (wanted.Length > 0 && wanted != from) Note($"Wrong popup: need {wanted}, call from {from}");
        else if (stepsDone.Contains(Key(step))) Note($"This seq_id done: {Key(step)}");
        else if (CurrentSeqId > 0) Note($"Not finished: {CurrentSeqId}");
        else return !isGuideDone(step);
        return false;
    }

    private void Start(SettingsGuideItem step, ConfigPopup? caller)
    {
        (CurrentId, CurrentSeqId, NextSeqId) = (step.id, step.seq_id, step.next_seq_id);
        if (step.break_seq_id > 0) Settings.Set("Guide_BreakSeqId", step.break_seq_id);
        stepsDone.Add(Key(step));
        if (step.indicator.Length > 0) IndicatorsManager.Instance?.setIndicatorState(step.indicator, true);

        Note($"Guide step type: {step.type}");
        var started = Perform(step, caller);
        Report(step, "Start");
        if (started) return;
        // Whatever the reason, the player is not to be left waiting for something that doesn't come.
        Note("Target not found. Do next step.");
        setGuideDone();
        doNextGuideStep(caller);
    }

    private static void Report(SettingsGuideItem step, string state)
    {
        if (step.stat_descr.Length > 0) StatDevToDev.CustomEvent($"{step.stat_descr} (id: {step.id}, seq_id: {step.seq_id})", state);
    }

    private static string Key(SettingsGuideItem step) => $"{step.id}_{step.seq_id}";

    private void Note(string line)
    {
        if (debugOn && Const.is_dev) Log.Info(line);
    }
}
