namespace Game;

/// <summary>An item that is offered, beside the one that the hero wears.</summary>
public class OfferWeaponItem : OfferCustomContent
{
    public int idx { get; set; }
    public int levelShift { get; set; }

    public void UpdateDataTask(CharacterItemData item)
    {
    }
}
