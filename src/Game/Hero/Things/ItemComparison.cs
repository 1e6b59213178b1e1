namespace Game;

/// <summary>How an item compares with the one that the player's hero wears in its slot. All screens that judge items use it.</summary>
/// <param name="Gain">By how many percent the hero would fight better with it; below 0 he would fight worse.</param>
/// <param name="ValueChange">By how much it would change the hero's attack or health, his percentages applied.</param>
/// <param name="CanWear">The hero's level is high enough.</param>
public readonly record struct ItemComparison(int Gain, int ValueChange, bool CanWear)
{
    public bool IsBetter => CanWear && Gain > 0;

    public bool IsWeaker => Gain < 0;

    /// <summary>A higher attack or health is enough, even if the hero would fight worse all in all.</summary>
    public bool IsWorthWearing => CanWear && (Gain > 0 || ValueChange > 0);

    /// <summary>"12% stronger", "As strong as yours" or "5% weaker".</summary>
    public string Text => JsonLocalization.Localize("ItemScreen.Label_" + Gain switch { > 0 => "stronger", < 0 => "weaker", _ => "equal" }, Math.Abs(Gain));

    /// <summary>Of <see cref="Text"/>, in the palette.</summary>
    public string TextColor => Gain switch { > 0 => "gain", < 0 => "loss", _ => "text" };

    public static ItemComparison Of(CharacterItemData item) =>
        new(Misc.GetGain(item), Misc.GetValueChange(item.slottype, item.value), AppData.profileData.profile.level >= item.level_wmin);

    /// <summary>Colours the button that puts the item on: orange, the main action, unless the hero would become weaker.</summary>
    public void ColorWearButton(Node wearButton) => wearButton.Child<Box>("Surface")?.Fill = Layouts.Color(IsWeaker ? "blue" : "orange");
}
