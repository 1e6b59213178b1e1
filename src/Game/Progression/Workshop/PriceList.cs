namespace Game;

/// <summary>
/// What something costs, a pad for each resource, red where the player hasn't enough. Of parts it tells how many he has,
/// as no counter does.
/// </summary>
public class PriceList : Component
{
    private List<(string Name, int Amount)> price = [];

    public Template pricePad = null!;

    public BuyResourcesData needResources { get; private set; } = new();

    public void Show(List<(string Name, int Amount)> cost)
    {
        (price, needResources) = (cost, BuyResourcesData.Of(cost));
        Node.DestroyChildren();
        foreach (var (name, _) in price)
        {
            if (pricePad.Create<ValuePad>(Node) is not { } pad) return;
            pad.Node.Name = name;
            pad.plusSign = false;
            pad.resourceType = name.StartsWith("parts_") ? name : Misc.UppercaseFirst(name);
        }
        ShowAmounts();
    }

    protected override void OnCreate() => this.Listen("onResourcesUpdate", _ => ShowAmounts());

    private void ShowAmounts()
    {
        foreach (var (name, amount) in price)
        {
            if (Node.Child<ValuePad>(name) is not { } pad) continue;
            var owned = AppData.myResources[name];
            pad.value = name.StartsWith("parts_") ? $"{owned}/{amount}" : amount.ToString();
            pad.textColor = Layouts.Color(owned < amount ? "loss" : "white").Top;
        }
    }
}
