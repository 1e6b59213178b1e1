using Engine.Art;

namespace Game;

/// <summary>The seconds for which a bonus still works. It disappears with the last one.</summary>
public class MineBonusTimer : Component
{
    public ProgressBarSimple progressBar = null!;
    public Image icon = null!;

    public BonusItem.BONUS_TYPES bonusType
    {
        set => icon.Sprite = Assets.Sprite($"sprites/icons/MineBonuses/mine_{value}_ico");
    }

    public float maxValue { get => progressBar.maxValue; set => progressBar.maxValue = value; }

    public float value { get => progressBar.value; set => progressBar.value = value; }

    protected override void OnUpdate()
    {
        value -= Time.Delta;
        if (value <= 0)
            Node.Destroy();
    }
}
