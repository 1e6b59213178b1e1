namespace Game;

/// <summary>Restarts the campaign with harder levels, once it is won and the time machine is charged.</summary>
public class TimeMachinePopup : Popup
{
    public TimeMachineCamera cameraImage = null!;

    /// <summary>Explains what a jump changes. Hidden when the hero jumps.</summary>
    public Node facts = null!;

    // One of these is shown: the machine is ready, it is charging, or the campaign isn't won yet.
    public Node switchJump = null!;
    public Node switchTimer = null!;
    public Node switchLocked = null!;

    public Label awardValue = null!;
    public PriceButton speedupPrice = null!;
    public LocalizedText lockText = null!;
    public TimerItem timerItem = null!;

    /// <summary>Covers the screen when the hero is gone.</summary>
    public Node flash = null!;

    /// <summary>Blocks all taps during a jump.</summary>
    public Node lockObject = null!;

    private bool jumpInProcess;
    private TimeMachineData timeMachineData = new();

    public override void OnLoad()
    {
        LockPopup = false;
        this.ListenToAnswer("timeMachineData", answer => Init(answer.Read<TimeMachineData>()));
        this.ListenToAnswer("speedupTimerData", answer => OnCharged(answer.Read<TimeMachineSpeedUpData>()));
        this.ListenToAnswer("timemachineJump", answer => OnJump(answer.Read<CampaignData>()));
        // If the answer to an earlier jump was lost, the hero has jumped already. The machine's new state tells.
        this.ListenToRefusal("timemachineJump", static error =>
        {
            if (error != 0)
                RequestData();
        });
        this.Listen("onTimeMachineJump", _ => flash.Active = true);
        this.Listen<AnimationEventParam>("battleEvent", animationEvent =>
        {
            if (animationEvent.name == "animationFinish" && animationEvent.sender == flash)
                Finish();
        });
        RequestData();
    }

    public override void OnShow()
    {
        UpdateTimemachineState();
        if (GuideController.Instance is not { } guide || jumpInProcess)
            return;
        var row = GetPopupConfig();
        if (timeMachineData.timemachine == 0)
            guide.doGuide(row, timeMachineData.can_jump ? "timemachine_campaign_done" : "timemachine_no_campaign", timeMachineData.can_jump ? "C150" : "0");
        else if (timeMachineData.exp_time > 0)
            guide.doGuide(row, "timemachine_exp", timeMachineData.timemachine.ToString());
    }

    public void onJumpClick()
    {
        if (!jumpInProcess)
            Open(PopupType.CONFIRM, new ConfimOpenData(JsonLocalization.Localize("Popup.TimeMachine.Label_jump_confirm"), doJump));
    }

    public void speedupTimer() => networkController?.doRequest("speedupTimerData", "campaign/speedup_tmc",
        spendResources: new() { ruby = AppSettings.global.camp_speedup_tmc_price_v203 });

    public void showCharacterPopup() => PopupManager.Instance.GoTo(PopupType.CHARACTER, "Powers");

    private bool LockPopup { set => lockObject.Active = value; }

    private static void RequestData() => networkController?.doRequest("timeMachineData", "campaign/time_machine");

    private void doJump() => networkController?.doRequest("timemachineJump", "campaign/time_machine", new() { ["jump"] = "1" },
        sendData: new() { ["crystals"] = $"{timeMachineData.jump_crystals}" });

    private void Init(TimeMachineData data)
    {
        timeMachineData = data;
        lockText.setValue(Const.MAX_CAMPAIGN_LEVEL.ToString());
        awardValue.Text = data.jump_crystals.ToString();
        speedupPrice.setPrice("ruby", AppSettings.global.camp_speedup_tmc_price_v203);
        // The new state is requested at the end of the countdown, as only the server computes it.
        if (data.exp_time > 0)
            timerItem.updateTime(data.exp_time, RequestData);
        UpdateTimemachineState();
        CompleteLoad();
    }

    private void OnCharged(TimeMachineSpeedUpData answer)
    {
        (timeMachineData.exp_time, timeMachineData.can_jump) = (answer.exp_time, answer.can_jump);
        UpdateTimemachineState();
    }

    private void OnJump(CampaignData answer)
    {
        (jumpInProcess, LockPopup, timeMachineData.timemachine) = (true, true, answer.timemachine);
        facts.Active = false;
        cameraImage.startJumpAnimation();
    }

    private void UpdateTimemachineState()
    {
        var (canJump, left) = (timeMachineData.can_jump, timeMachineData.exp_time);
        (switchJump.Active, switchTimer.Active, switchLocked.Active) = (canJump, !canJump && left >= 0, !canJump && left < 0);
        cameraImage.LoadCharacterTask(AppData.profileData.profile.skin, AppData.profileData.player_params.slots, canJump || left < 0);
    }

    private void Finish()
    {
        GuideController.Instance?.doGuide(GetPopupConfig(), "timemachine_jump", timeMachineData.timemachine.ToString());
        closePopup();
    }
}
