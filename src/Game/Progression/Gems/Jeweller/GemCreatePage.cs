namespace Game;

/// <summary>Has a new gem cut: nobody knows which kind it will be until it is out of its stone.</summary>
public class GemCreatePage : JewelryPage
{
    private string keyword = "";
    private bool runs;
    private Countdown work;

    public Node createSwitch = null!;
    public Node progressSwitch = null!;
    public Node finishSwitch = null!;

    /// <summary>The kinds that it can be.</summary>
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

    private static int WholeTime => Math.Max(1, AppSettings.gems.gems_create_minutes * 60);

    public override void Init(GemsPopup screen, JewelryData data)
    {
        base.Init(screen, data);
        this.Listen<CreateGemData>(answer =>
        {
            SetNews(answer.timeleft < 2, answer.timeleft);
            Show(answer.state, answer.timeleft, answer.gem_keyword);
        });
        this.Listen<SpeedupGemData>(answer =>
        {
            SetNews(answer.timeleft <= 0, answer.timeleft);
            Show("inprogress", answer.timeleft, keyword);
        });
        this.Listen<ClaimGemData>(Collect);
        foreach (var gem in Loot.Sockets) kind.Create<Image>(kinds)!.Sprite = Misc.GetGemSprite(new() { keyword = gem, rarity = "common" });
        priceList.Show(Misc.getGemPrice("common"));
        timeText.Text = Misc.timeToString2(WholeTime);
        timerItem.timerAction = _ => ShowProgress();
        ShowJob(data);
    }

    public override void Renew(JewelryData data)
    {
        base.Renew(data);
        ShowJob(data);
    }

    public override void Open() => ShowStage();

    public void Create() => NetworkController.Instance?.doRequest("createGem", "hero/create_gem", spendResources: priceList.needResources);

    /// <summary>The price is that of the moment, not of when the work began.</summary>
    public void SpeedUp() => NetworkController.Instance?.doRequest("speedupGem", "hero/speedup_gem",
        spendResources: new() { ruby = Misc.getGemSpeedupPrice(work.Left) });

    public void Claim() => NetworkController.Instance?.doRequest("claimGem", "hero/claim_gem");

    private static void SetNews(bool isOn, int seconds) => IndicatorsManager.Instance?.setIndicatorState("gem_create", isOn, seconds);

    private void ShowJob(JewelryData data) => Show(data.create_state, data.create_timeleft, data.create_gem_keyword);

    private void Show(string state, int seconds, string gem)
    {
        if (state is not ("idle" or "inprogress")) return;
        (keyword, runs, work) = (gem, state == "inprogress", Countdown.FromNow(Math.Max(0, seconds)));
        var done = runs && seconds <= 0;
        createSwitch.Active = !runs;
        progressSwitch.Active = runs && !done;
        finishSwitch.Active = done;
        if (progressSwitch.Active)
        {
            timerItem.updateTime(seconds, () => Show(state, 0, gem));
            ShowProgress();
        }
        if (done)
        {
            var made = Made();
            itemSlot.SetGems([made]);
            nameGemText.Text = Misc.GetGemName(gem);
            descrText.Text = Misc.GetGemDescription(made);
            SetNews(true, -1);
        }
        if (Node.Active) ShowStage();
    }

    private GemItemData Made() => new() { keyword = keyword, rarity = "common" };

    private void ShowStage()
    {
        if (!runs) stage.Show(null);
        else stage.ShowWork(finishSwitch.Active ? Made() : new() { keyword = "default", rarity = "common" }, finishSwitch.Active ? 0 : Left());
        stage.Say(!runs ? "create" : finishSwitch.Active ? "ready" : "cutting");
    }

    private float Left() => Math.Clamp((float)work.Left / WholeTime, 0.01f, 1);

    private void ShowProgress()
    {
        var price = Misc.getGemSpeedupPrice(work.Left);
        completeButton.Node.Active = price > 0;
        completeButton.setPrice("ruby", price);
        Misc.setFill(progress, 1 - Left());
        if (Node.Active) stage.ShowStone(Left());
    }

    private void Collect(ClaimGemData answer)
    {
        if (answer.state.Length > 0) SetNews(false, -1);
        Show(answer.state, 0, "");
        if (!answer.doNotShowScreen) popup.Open(PopupType.ITEM_SCREEN, ItemScreenPopup.CreateScreenData("gem", answer.gem!, null));
    }
}
