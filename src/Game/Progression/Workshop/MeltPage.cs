namespace Game;

/// <summary>Melts the parts of one rarity into Gorvinium.</summary>
public class MeltPage : WorkshopPage
{
    public Node switchCreate = null!;
    public Node rarityMenu = null!;

    /// <summary>The Gorvinium to come, here and while it is under way.</summary>
    public List<ValuePad> brings = [];

    public PriceList priceList = null!;
    public Label timeText = null!;
    public JobPanel job = null!;

    public string currentMeltRarity { get; private set; } = "";

    private WorkshopCreateData melt => workshop.workshopData.melt!;

    /// <summary>Parts, coins, hours, and the Gorvinium that comes of it.</summary>
    private int[] row => AppSettings.workshop.melt.GetValue<int[]>(currentMeltRarity) ?? [];

    public override void Init(WorkshopController controller)
    {
        base.Init(controller);
        controller.workshopData.melt ??= new() { state = "idle" };
        currentMeltRarity = melt.rarity;
        job.Begin(melt, row.ElementAtOrDefault(2));
        job.onDone = Open;
        this.ListenToAnswer("meltParts", answer => updateAfterMelt(answer.Read<WorkshopMeltPartsData>()));
        this.ListenToAnswer("speedupMelt", answer => SpeedUp(answer.Read<WorkshopSpeedupData>()));
        this.ListenToAnswer("collectGorvinium", answer => updateAfterCollectGorvinium(answer.Read<WorkshopCollectGorviniumData>()));
        this.Listen("onResourcesUpdate", _ => ShowOwned());
    }

    public override void Open()
    {
        Redraw();
        if (job.state == JobState.Done) SoundManager.Instance?.Play("Forge_done");
        stage.Say(job.state switch { JobState.Idle => "melt", JobState.Running => "melting", _ => "melted" });
    }

    public void changePartRarity(string rarity)
    {
        currentMeltRarity = rarity;
        Redraw();
    }

    public void meltParts() => NetworkController.Instance?.doRequest("meltParts", "hero/melt_parts",
        new() { ["rarity"] = currentMeltRarity }, spendResources: priceList.needResources);

    public void meltPartsFaster() =>
        NetworkController.Instance?.doRequest("speedupMelt", "hero/speedup_melt", spendResources: new() { ruby = job.speedupPrice });

    public void collectGorvinium() => NetworkController.Instance?.doRequest("collectGorvinium", "hero/claim_gorvinium");

    private static void SetIndicator(bool isOn, int seconds) => IndicatorsManager.Instance?.setIndicatorState("workshop_melt", isOn, seconds);

    /// <summary>The workshop comes back on this tab when what covers it closes.</summary>
    private static void Return() => LocalStorageController.settings.Set("ShowTab", "Melt");

    private void Redraw()
    {
        if (!Node.Active) return;
        var isIdle = job.state == JobState.Idle;
        switchCreate.Active = isIdle;
        job.Node.Active = !isIdle;
        job.Redraw();
        stage.ShowMachine(stage.washer, job.state);
        foreach (var pad in brings)
        {
            // Not every server tells beforehand.
            pad.Node.Active = row.Length > 3;
            pad.stringData = $"gorvinium:{row.ElementAtOrDefault(3)}";
        }
        if (!isIdle) return;
        ShowOwned();
        priceList.Show(Misc.getMeltPrice(currentMeltRarity));
        timeText.Text = row.ElementAtOrDefault(2) + JsonLocalization.Localize("Time.h");
    }

    private void ShowOwned()
    {
        foreach (var rarity in rarityMenu.Children)
        {
            var name = rarity.Name.ToLowerInvariant();
            rarity.Get<SelectableButton>()!.selected = name == currentMeltRarity;
            rarity.Child<Label>("Count")?.Text = Misc.amountText(AppData.getParts("parts_" + name));
        }
    }

    private void updateAfterMelt(WorkshopMeltPartsData answer)
    {
        WorkshopController.SetBalances(answer.coins, -1, "Melt");
        WorkshopController.updatePartsCount(answer.part, "Melt");
        (melt.state, melt.timeleft, melt.rarity) = (answer.state, answer.timeleft, currentMeltRarity);
        job.Begin(melt, row.ElementAtOrDefault(2));
        SetIndicator(answer.timeleft < 2, answer.timeleft);
        SoundManager.Instance?.Play("Forge_start");
        Open();
    }

    private void SpeedUp(WorkshopSpeedupData answer)
    {
        melt.timeleft = answer.timeleft;
        job.Begin(melt, row.ElementAtOrDefault(2));
        SetIndicator(answer.timeleft <= 0, answer.timeleft);
        Open();
        if (ItemScreen.Reveal(answer, "Workshop", "Award", statSpendDescr: "Melt speedup")) Return();
    }

    private void updateAfterCollectGorvinium(WorkshopCollectGorviniumData answer)
    {
        melt.state = answer.state;
        WorkshopController.updatePartsCount(answer.part, "Create");
        SetIndicator(false, 0);
        Redraw();
        if (answer.part is not { } part) return;
        Return();
        var won = new CharacterItemData { rarity = "alien", slottype = "gorvinium", value = part.add };
        workshop.Open(PopupType.ITEM_SCREEN, new ItemScreenOpenData { items = [won], onClosePopupAction = static () => SetIndicator(false, -1) });
    }
}
