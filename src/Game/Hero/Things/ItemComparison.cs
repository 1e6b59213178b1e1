namespace Game;

/// <summary>
/// Compares an item with the one that the player's hero wears in its slot. All screens that rate items use it.
/// </summary>
/// <param name="Gain">Percent by which the hero would fight better with it; below 0 if worse.</param>
/// <param name="NeedsGems">The gain, or a part of it, only comes when the player has moved his gems from the worn item.</param>
/// <param name="ValueChange">Change of the hero's attack or health, with his percentages.</param>
/// <param name="CanWear">The hero's level is high enough.</param>
public readonly record struct ItemComparison(int Gain, bool NeedsGems, int ValueChange, bool CanWear)
{
    public bool IsBetter => CanWear && Gain > 0;

    /// <summary>True also for a higher attack or health alone, even if the hero would be weaker on the whole.</summary>
    public bool IsWorthWearing => CanWear && (Gain > 0 || ValueChange > 0);

    /// <summary>
    /// "12% stronger overall", "+12% once you move your gems", "Just as strong overall" or "5% weaker overall".
    /// </summary>
    public string Text
    {
        get
        {
            var result = NeedsGems ? "stronger_with_gems" : Gain > 0 ? "stronger" : Gain < 0 ? "weaker" : "equal";
            return JsonLocalization.Localize("ItemScreen.Label_" + result, Math.Abs(Gain));
        }
    }

    /// <summary>The palette's colour for <see cref="Text"/>.</summary>
    public string TextColor => Gain > 0 ? "gain" : Gain < 0 ? "loss" : "text";

    public static ItemComparison Of(CharacterItemData item)
    {
        var gain = Misc.GetGain(item);
        return new(
            gain,
            NeedsGems: gain > 0 && MathF.Round(Misc.GetGainWith(item, movesGems: false)) < gain,
            ValueChange: Misc.GetValueChange(item.slottype, item.value),
            CanWear: AppData.profileData.profile.level >= item.level_wmin);
    }

    /// <summary>
    /// Orange marks the main action. The button is blue if the hero wouldn't become stronger. A WearButton also says if he only
    /// does with his gems, as his numbers may be shown beside it, and he becomes weaker at first.
    /// </summary>
    public void ShowOn(Node wearButton)
    {
        wearButton.Child<Box>("Surface")?.Fill = Layouts.Color(Gain > 0 ? "orange" : "blue");
        if (wearButton.Find("GemsHint")?.Get<Label>() is not { } hint)
            return;
        hint.Text = Text;
        hint.Node.Active = NeedsGems;
    }
}
