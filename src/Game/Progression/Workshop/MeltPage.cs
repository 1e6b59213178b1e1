using Engine.Animation;

namespace Game;

/// <summary>Melts the parts of one rarity into Gorvinium.</summary>
public class MeltPage : JobPage
{
    public Node rarityMenu = null!;
    public List<ValuePad> brings = [];

    public string currentMeltRarity { get; private set; } = "";

    protected override WorkshopCreateData data => workshop.workshopData.melt!;

    protected override int hours => row.ElementAtOrDefault(2);

    protected override string dot => "workshop_melt";

    protected override Animator machine => stage.washer;

    protected override string[] sayings => ["melt", "melting", "melted"];

    /// <summary>Parts, coins, hours, and the Gorvinium that comes of it.</summary>
    private int[] row => AppSettings.workshop.melt.GetValue<int[]>(currentMeltRarity) ?? [];

    public override void Init(WorkshopController controller)
    {
        base.Init(controller);
        controller.workshopData.melt ??= new() { state = "idle" };
        currentMeltRarity = data.rarity;
        Begin();
        this.ListenToAnswer("meltParts", answer => updateAfterMelt(answer.Read<WorkshopMeltPartsData>()));
        this.ListenToAnswer("speedupMelt", answer =>
        {
            if (SpeedUp(answer.Read<WorkshopSpeedupData>(), "Melt speedup")) Return();
        });
        this.ListenToAnswer("collectGorvinium", answer => updateAfterCollectGorvinium(answer.Read<WorkshopCollectGorviniumData>()));
        this.Listen("onResourcesUpdate", _ => ShowOwned());
    }

    public void changePartRarity(string rarity)
    {
        currentMeltRarity = rarity;
        Redraw();
    }

    public void meltParts() => Ask("meltParts", "hero/melt_parts", new() { ["rarity"] = currentMeltRarity }, priceList.needResources);

    public void meltPartsFaster() => Ask("speedupMelt", "hero/speedup_melt", price: new() { ruby = job.speedupPrice });

    public void collectGorvinium() => Ask("collectGorvinium", "hero/claim_gorvinium");

    protected override void ShowResult()
    {
        foreach (var pad in brings)
        {
            // Not every server tells beforehand.
            pad.Node.Active = row.Length > 3;
            pad.stringData = $"gorvinium:{row.ElementAtOrDefault(3)}";
        }
    }

    protected override void ShowChoice()
    {
        ShowOwned();
        priceList.Show(Misc.getMeltPrice(currentMeltRarity));
        timeText.Text = hours + JsonLocalization.Localize("Time.h");
    }

    /// <summary>The workshop comes back on this tab when what covers it closes.</summary>
    private static void Return() => Tabs.Want("Melt");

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
        data.rarity = currentMeltRarity;
        Begin(answer.state, answer.timeleft);
    }

    private void updateAfterCollectGorvinium(WorkshopCollectGorviniumData answer)
    {
        WorkshopController.updatePartsCount(answer.part, "Create");
        if (answer.part != null) Return();
        Collect(answer.state, answer.part is { } part ? new() { rarity = "alien", slottype = "gorvinium", value = part.add } : null);
    }
}
