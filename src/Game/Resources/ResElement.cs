using Engine.Art;

namespace Game;

/// <summary>A counter of one of the player's resources. It follows every change of the balance.</summary>
public class ResElement : Component
{
    public Image? image;
    public Label? valueText;

    private string _resourceType = "Coins";
    private ValueAnimator? counter;
    private bool isAnswered;

    /// <summary>As the events name it; upper and lower case count.</summary>
    public string resourceType
    {
        get => _resourceType;
        set
        {
            _resourceType = value;
            if (counter != null) Init();
        }
    }

    public int value
    {
        get => counter?.currentValue ?? 0;
        set => counter?.setValue(value, animated: false);
    }

    /// <summary>None for what isn't in the wallet, as energy, which has its meter.</summary>
    private int? Balance => Fields.Of<BuyResourcesData>().TryFind(resourceType.ToLowerInvariant(), out var amount)
        ? (int)amount.Get(AppData.myResources)!
        : null;

    public void showResourceInfo(Node sender) =>
        HintController.showHint(JsonLocalization.Localize("Hint." + Misc.UppercaseFirst(resourceType)), sender);

    protected override void OnCreate()
    {
        counter = valueText?.Node.GetOrAdd<ValueAnimator>();
        Init();
        this.Listen<ResourcesEventParam>("onResourcesUpdate", onResourcesUpdate);
        this.Listen("onDataReceived", _ => isAnswered = true);
    }

    /// <summary>An answer may bring balances that aren't announced one by one, as a new profile does.</summary>
    protected override void OnUpdate()
    {
        if (!isAnswered) return;
        isAnswered = false;
        if (Balance is { } balance) counter?.setValue(balance);
    }

    private void onResourcesUpdate(ResourcesEventParam changed)
    {
        if (changed.resType == resourceType) counter?.setValue(changed.value);
    }

    private void Init()
    {
        if (Misc.GetResourceIcon(resourceType) is { } icon) image?.Sprite = Assets.Sprite(icon);
        value = Balance ?? 0;
    }
}
