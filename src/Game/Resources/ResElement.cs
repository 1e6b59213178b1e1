using Engine.Art;

namespace Game;

/// <summary>A counter of one of the player's resources. It follows every change of the balance.</summary>
public class ResElement : Component
{
    public Image? image;
    public Label? valueText;

    private string _resourceType = "Coins";
    private ValueAnimator? counter;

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

    public void showResourceInfo(Node sender) =>
        HintController.showHint(JsonLocalization.Localize("Hint." + Misc.UppercaseFirst(resourceType)), sender);

    protected override void OnCreate()
    {
        counter = valueText?.Node.GetOrAdd<ValueAnimator>();
        Init();
        EventManager.StartListening("onResourcesUpdate", onResourcesUpdate);
    }

    protected override void OnDestroy() => EventManager.StopListening("onResourcesUpdate", onResourcesUpdate);

    private void onResourcesUpdate(ISimpleEventParam? evtParam)
    {
        if (evtParam is ResourcesEventParam changed && changed.resType == resourceType) counter?.setValue(changed.value);
    }

    private void Init()
    {
        if (Misc.getResourceIcon(resourceType) is { } icon) image?.Sprite = Assets.Sprite(icon);
        // The screen that shows talent points knows how many there are, and energy has its meter.
        if (resourceType is not ("Energy" or "Tal_pts" or "TalPts")) value = AppData.myResources[resourceType.ToLowerInvariant()];
    }
}
