namespace Game;

/// <summary>Bakes a new item from the parts of old ones: for which slot, and how rare.</summary>
public class CreatePage : WorkshopPage
{
    public Node switchCreate = null!;
    public Node slotsMenu = null!;
    public Node rarityMenu = null!;
    public PriceList priceList = null!;
    public Label timeText = null!;
    public JobPanel job = null!;

    /// <summary>What will come of it, here and while it is under way.</summary>
    public List<CraftedItem> results = [];

    public string currentCreateRarity { get; private set; } = "";

    public string currentCreateSlotType { get; private set; } = "";

    private WorkshopCreateData create => workshop.workshopData.create!;

    private int hours => AppSettings.workshop.create.GetValue<SettingsWorkshopCreateItemData>(currentCreateRarity)?.time ?? 0;

    public override void Init(WorkshopController controller)
    {
        base.Init(controller);
        controller.workshopData.create ??= new() { state = "idle" };
        currentCreateRarity = create.rarity is "" or "common" ? "uncommon" : create.rarity;
        currentCreateSlotType = Misc.getSlotIdx(create.slottype) > 0 ? create.slottype : "weapon";
        job.Begin(create, hours);
        job.onDone = Open;
        this.ListenToAnswer("createItem", answer => updateAfterCreate(answer.Read<WorkshopCreateItemData>()));
        this.ListenToAnswer("speedupCreate", answer => SpeedUp(answer.Read<WorkshopSpeedupData>()));
        this.ListenToAnswer("collectItem", answer => updateAfterCollectItem(answer.Read<WorkshopCollectItemData>()));
    }

    public override void Open()
    {
        Redraw();
        if (job.state == JobState.Done) SoundManager.Instance?.Play("Forge_done");
        stage.Say(job.state switch { JobState.Idle => "create", JobState.Running => "baking", _ => "baked" });
    }

    public void changeItemRarity(string rarity)
    {
        currentCreateRarity = rarity;
        Redraw();
    }

    public void changeItemSlot(string slotType)
    {
        currentCreateSlotType = slotType;
        Redraw();
    }

    public void createItem() => NetworkController.Instance?.doRequest("createItem", "hero/create_item",
        new() { ["rarity"] = currentCreateRarity, ["slottype"] = currentCreateSlotType }, spendResources: priceList.needResources);

    public void createItemFaster() =>
        NetworkController.Instance?.doRequest("speedupCreate", "hero/speedup_create", spendResources: new() { ruby = job.speedupPrice });

    public void collectItem() => NetworkController.Instance?.doRequest("collectItem", "hero/claim_item");

    private static void SetIndicator(bool isOn, int seconds) => IndicatorsManager.Instance?.setIndicatorState("workshop_create", isOn, seconds);

    /// <summary>The main screen counts along.</summary>
    private static void TellMain(int seconds)
    {
        if (AppData.profileData.indicators is { } jobs) (jobs.workshop_create_exp, jobs.workshop_start_exp) = (seconds, (int)Time.Real);
    }

    private void Redraw()
    {
        if (!Node.Active) return;
        var isIdle = job.state == JobState.Idle;
        switchCreate.Active = isIdle;
        job.Node.Active = !isIdle;
        job.Redraw();
        stage.ShowMachine(stage.fridge, job.state);
        foreach (var result in results) result.Show(currentCreateSlotType, currentCreateRarity, create.level);
        if (!isIdle) return;
        foreach (var button in slotsMenu.Children) ShowChoice(button, button.Name.Replace("Slot", ""), currentCreateRarity);
        foreach (var button in rarityMenu.Children) ShowChoice(button, currentCreateSlotType, button.Name);
        priceList.Show(Misc.getCreatePrice(currentCreateRarity));
        timeText.Text = Math.Max(0, hours - workshop.workshopData.reduce_create_time) + JsonLocalization.Localize("Time.h");
    }

    /// <summary>Each button shows the item that it would choose.</summary>
    private void ShowChoice(Node node, string slot, string rarity)
    {
        (slot, rarity) = (slot.ToLowerInvariant(), rarity.ToLowerInvariant());
        var button = node.Get<SelectableButton>()!;
        button.selected = (slot, rarity) == (currentCreateSlotType, currentCreateRarity);
        AddressablesUtility.InstantiateSpriteAsync(button.image, Wardrobe.KeyOf(slot, rarity, create.level));
    }

    private void updateAfterCreate(WorkshopCreateItemData answer)
    {
        const string descr = "Create item";
        WorkshopController.SetBalances(answer.coins, -1, descr);
        foreach (var part in answer.parts) WorkshopController.updatePartsCount(part, descr);
        TellMain(answer.timeleft);
        (create.state, create.timeleft, create.rarity, create.slottype) = (answer.state, answer.timeleft, currentCreateRarity, currentCreateSlotType);
        job.Begin(create, hours);
        SetIndicator(answer.timeleft < 2, answer.timeleft);
        SoundManager.Instance?.Play("Forge_start");
        Open();
    }

    private void SpeedUp(WorkshopSpeedupData answer)
    {
        TellMain(-1);
        create.timeleft = answer.timeleft;
        job.Begin(create, hours);
        SetIndicator(answer.timeleft <= 0, answer.timeleft);
        Open();
        ItemScreen.Reveal(answer, "Workshop", "Award", statSpendDescr: "Create speedup");
    }

    private void updateAfterCollectItem(WorkshopCollectItemData answer)
    {
        (create.state, create.level) = (answer.state, answer.level);
        TellMain(-1);
        SetIndicator(false, 0);
        Redraw();
        if (answer.item is not { } item) return;
        workshop.workshopData.items!.Insert(0, item);
        workshop.Open(PopupType.ITEM_SCREEN, new ItemScreenOpenData { items = [item], onClosePopupAction = static () => SetIndicator(false, -1) });
    }
}
