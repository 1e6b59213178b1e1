namespace Game;

/// <summary>Lets the jeweller cut a new gem. Its kind is random, and shown when the gem is ready.</summary>
public class GemCreatePage : JewelryPage
{
    private string keyword = "";
    private bool isWorking;
    private Countdown countdown;

    public Node createSwitch = null!;
    public Node progressSwitch = null!;
    public Node finishSwitch = null!;

    /// <summary>Contains the kinds that are possible.</summary>
    public Node kinds = null!;

    public Template kind = null!;
    public PriceList priceList = null!;
    public Label timeText = null!;
    public TimerItem timerItem = null!;
    public Node progress = null!;
    public PriceButton completeButton = null!;
    public ItemSlot itemSlot = null!;
    public Label nameGemText = null!;
    public Label descrText = null!;

    private static int TotalSeconds => Math.Max(1, AppSettings.gems.gems_create_minutes * 60);

    public override void Init(GemsPopup screen, JewelryData data)
    {
        base.Init(screen, data);
        this.Listen<CreateGemData>(answer =>
        {
            SetDot(answer.timeleft < 2, answer.timeleft);
            ShowState(answer.state, answer.timeleft, answer.gem_keyword);
        });
        this.Listen<SpeedupGemData>(answer =>
        {
            SetDot(answer.timeleft <= 0, answer.timeleft);
            ShowState("inprogress", answer.timeleft, keyword);
        });
        this.Listen<ClaimGemData>(Collect);

        foreach (var gem in Loot.GemKinds)
            kind.Create<Image>(kinds)!.Sprite = Misc.GetGemSprite(new() { keyword = gem, rarity = "common" });
        priceList.Show(Misc.GetGemPrice("common"));
        timerItem.timerAction = _ => ShowProgress();
        ShowJob(data);
    }

    public override void UpdateData(JewelryData data)
    {
        base.UpdateData(data);
        ShowJob(data);
    }

    public override void Open() => ShowStage();

    /// <summary>Updates the time that the next gem takes. The player may have got tickets from an offer to cut it at once.</summary>
    public override void Refresh()
    {
        var isInstant = Misc.getStoreData("gem_instant_create", "") is { var: > 0 };
        timeText.Text = Misc.timeToString2(isInstant ? 0 : TotalSeconds);
    }

    public void Create() =>
        NetworkController.Instance?.doRequest("createGem", "hero/create_gem", spendResources: priceList.needResources);

    public void SpeedUp()
    {
        // The price falls while the work goes on, so it is calculated now.
        var price = new BuyResourcesData { ruby = Misc.GetGemSpeedupPrice(countdown.Left) };
        NetworkController.Instance?.doRequest("speedupGem", "hero/speedup_gem", spendResources: price);
    }

    public void Claim() => NetworkController.Instance?.doRequest("claimGem", "hero/claim_gem");

    private static void SetDot(bool isOn, int seconds) =>
        IndicatorsManager.Instance?.setIndicatorState("gem_create", isOn, seconds);

    private void ShowJob(JewelryData data) => ShowState(data.create_state, data.create_timeleft, data.create_gem_keyword);

    private void ShowState(string state, int seconds, string gem)
    {
        if (state is not ("idle" or "inprogress"))
            return;
        keyword = gem;
        isWorking = state == "inprogress";
        countdown = Countdown.FromNow(Math.Max(0, seconds));

        createSwitch.Active = !isWorking;
        progressSwitch.Active = isWorking && seconds > 0;
        finishSwitch.Active = isWorking && seconds <= 0;
        if (!isWorking)
        {
            SetDot(false, -1);
            Refresh();
        }
        if (progressSwitch.Active)
        {
            timerItem.updateTime(seconds, () => ShowState(state, seconds: 0, gem));
            ShowProgress();
        }
        if (finishSwitch.Active)
        {
            var made = GetNewGem();
            itemSlot.SetGems([made]);
            nameGemText.Text = Misc.GetGemName(gem);
            descrText.Text = Misc.GetGemDescription(made);
            SetDot(true, -1);
        }
        if (Node.Active)
            ShowStage();
    }

    private GemItemData GetNewGem() => new() { keyword = keyword, rarity = "common" };

    private void ShowStage()
    {
        if (!isWorking)
        {
            stage.Show(null);
            stage.Say("create");
        }
        else if (finishSwitch.Active)
        {
            stage.ShowCutting(GetNewGem(), left: 0);
            stage.Say("ready");
        }
        else
        {
            stage.ShowCutting(new() { keyword = "default", rarity = "common" }, ShareLeft());
            stage.Say("cutting");
        }
    }

    private float ShareLeft() => Math.Clamp((float)countdown.Left / TotalSeconds, 0.01f, 1);

    private void ShowProgress()
    {
        var price = Misc.GetGemSpeedupPrice(countdown.Left);
        completeButton.Node.Active = price > 0;
        completeButton.setPrice("ruby", price);
        Misc.SetFill(progress, 1 - ShareLeft());
        if (Node.Active)
            stage.ShowStone(ShareLeft());
    }

    private void Collect(ClaimGemData answer)
    {
        ShowState(answer.state, 0, "");
        if (!answer.doNotShowScreen)
            popup.Open(PopupType.ITEM_SCREEN, ItemScreenPopup.CreateScreenData("gem", answer.gem!, null));
    }
}
