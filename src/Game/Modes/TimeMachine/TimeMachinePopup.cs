namespace Game;

/// <summary>Who has won the campaign begins it anew here, with harder levels, as soon as the time machine is charged.</summary>
public class TimeMachinePopup : Popup
{
    public TimeMachineCamera cameraImage = null!;

    /// <summary>What a jump brings and costs, until he jumps.</summary>
    public Node facts = null!;

    // One of three is seen: it can jump, it is charging, or the campaign isn't won yet.
    public Node switchJump = null!;
    public Node switchTimer = null!;
    public Node switchLocked = null!;

    public Label awardValue = null!;
    public PriceButton speedupPrice = null!;
    public LocalizedText lockText = null!;
    public TimerItem timerItem = null!;

    /// <summary>Covers everything when the hero is gone.</summary>
    public Node flash = null!;

    /// <summary>Keeps the player from doing anything else during a jump.</summary>
    public Node lockObject = null!;

    private bool jumpInProcess;
    private TimeMachineData timeMachineData = new();

    public override void OnLoad()
    {
        LockPopup = false;
        this.ListenToAnswer("timeMachineData", answer => Init(answer.Read<TimeMachineData>()));
        this.ListenToAnswer("speedupTimerData", answer => OnCharged(answer.Read<TimeMachineSpeedUpData>()));
        this.ListenToAnswer("timemachineJump", answer => OnJump(answer.Read<CampaignData>()));
        // He may have jumped already, and not have heard of it.
        this.ListenToRefusal("timemachineJump", static error =>
        {
            if (error != 0) Ask();
        });
        this.Listen("onTimeMachineJump", _ => flash.Active = true);
        this.Listen<AnimationEventParam>("battleEvent", happening =>
        {
            if (happening.name == "animationFinish" && happening.sender == flash) Leave();
        });
        Ask();
    }

    public override void OnShow()
    {
        UpdateTimemachineState();
        if (GuideController.Instance is not { } guide || jumpInProcess) return;
        var row = GetPopupConfig();
        if (timeMachineData.timemachine == 0)
            guide.doGuide(row, timeMachineData.can_jump ? "timemachine_campaign_done" : "timemachine_no_campaign", timeMachineData.can_jump ? "C150" : "0");
        else if (timeMachineData.exp_time > 0)
            guide.doGuide(row, "timemachine_exp", timeMachineData.timemachine.ToString());
    }

    public void onJumpClick()
    {
        if (!jumpInProcess) Open(PopupType.CONFIRM, new ConfimOpenData(JsonLocalization.Localize("Popup.TimeMachine.Label_jump_confirm"), doJump));
    }

    public void speedupTimer() => networkController?.doRequest("speedupTimerData", "campaign/speedup_tmc",
        spendResources: new() { ruby = AppSettings.global.camp_speedup_tmc_price_v203 });

    public void showCharacterPopup() => PopupManager.Instance.GoTo(PopupType.CHARACTER, "Powers");

    private bool LockPopup { set => lockObject.Active = value; }

    private static void Ask() => networkController?.doRequest("timeMachineData", "campaign/time_machine");

    private static void doJump() => networkController?.doRequest("timemachineJump", "campaign/time_machine", new() { ["jump"] = "1" });

    private void Init(TimeMachineData data)
    {
        timeMachineData = data;
        // Who hasn't seen his hero yet doesn't know how many he has.
        if (data.crystals > 0) AppData.setCrystals(data.crystals, "", "");
        lockText.setValue(Const.MAX_CAMPAIGN_LEVEL.ToString());
        awardValue.Text = data.jump_crystals.ToString();
        speedupPrice.setPrice("ruby", AppSettings.global.camp_speedup_tmc_price_v203);
        // Only the server knows what the machine can do then.
        if (data.exp_time > 0) timerItem.updateTime(data.exp_time, Ask);
        UpdateTimemachineState();
        CompleteLoad();
    }

    private void OnCharged(TimeMachineSpeedUpData answer)
    {
        (timeMachineData.exp_time, timeMachineData.can_jump) = (answer.exp_time, answer.can_jump);
        if (answer.coins >= 0) AppData.setCoins(answer.coins, "TimeMachine", "Speedup");
        if (answer.ruby >= 0) AppData.setRuby(answer.ruby, "TimeMachine", "Speedup");
        UpdateTimemachineState();
    }

    private void OnJump(CampaignData answer)
    {
        (jumpInProcess, LockPopup, timeMachineData.timemachine) = (true, true, answer.timemachine);
        // The answer is a map and says nothing of them.
        AppData.setCrystals(AppData.crystals + timeMachineData.jump_crystals, "TimeMachine", "Jump");
        facts.Active = false;
        cameraImage.startJumpAnimation();
    }

    private void UpdateTimemachineState()
    {
        var (canJump, left) = (timeMachineData.can_jump, timeMachineData.exp_time);
        (switchJump.Active, switchTimer.Active, switchLocked.Active) = (canJump, !canJump && left >= 0, !canJump && left < 0);
        cameraImage.LoadCharacterTask(AppData.profileData.profile.skin, AppData.profileData.player_params.slots, canJump || left < 0);
    }

    private void Leave()
    {
        GuideController.Instance?.doGuide(GetPopupConfig(), "timemachine_jump", timeMachineData.timemachine.ToString());
        closePopup();
    }
}
