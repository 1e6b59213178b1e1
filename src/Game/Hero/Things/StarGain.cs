namespace Game;

/// <summary>
/// Tells how much stronger than the worn item another one would be with as many stars. Hidden if that isn't more than the
/// percentage without them, or if it wouldn't be stronger even then.
/// </summary>
public class StarGain : Component
{
    public Label gainText = null!;

    /// <summary>Shows "+12%" instead of "With 5 stars: +12%".</summary>
    public bool isShort;

    public void Show(CharacterItemData item)
    {
        var gain = Misc.GetGainWithStars(item);
        var stars = Misc.getCurrentWearedItem(item.slottype).stars;
        Node.Active = gain > Math.Max(0, Misc.GetGain(item));
        gainText.Text = isShort
            ? Misc.UnitText($"+{gain}", "%")
            : JsonLocalization.Localize(stars == 1 ? "Item.Label_gain_star" : "Item.Label_gain_stars", stars, gain);
    }
}
