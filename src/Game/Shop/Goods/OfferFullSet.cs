namespace Game;

/// <summary>A whole set of items on the hero, and how much stronger he is in it.</summary>
public class OfferFullSet : OfferCustomContent
{
    public OfferHero hero = null!;
    public Growth attack = null!;
    public Growth health = null!;
    public Node items = null!;
    public Template itemSlot = null!;

    protected override void onOfferDataChanged()
    {
        var good = OfferGood.ReadGroup(offerGoods[0])[0];
        var slots = new SlotsData();
        items.DestroyChildren();
        foreach (var item in bufferData.items)
        {
            Misc.setItemValueByLevel(item, AppData.profileData.profile.level, good.Number(4));
            slots.SetValue(item.slottype, new List<string> { item.itemkey });
            itemSlot.Create<OfferItemSlot>(items)!.ShowPicture(GoodLook.Item(item));
        }
        ShowTotal(attack, "attack", Misc.getAttackIncValue);
        ShowTotal(health, "health", Misc.getHealthIncValue);
        hero.Dress(slots);
    }

    /// <param name="bonus">What the hero's percentages add to a sum.</param>
    private void ShowTotal(Growth total, string kind, Func<int, float, int> bonus)
    {
        var offered = bufferData.items.FindAll(item => Misc.getSlotType(item.slottype) == kind);
        var (worn, future) = (offered.Sum(static item => Misc.getCurrentWearedItem(item.slottype).value), offered.Sum(static item => item.value));
        total.Show(worn + bonus(worn, 0), future + bonus(future, 0));
    }
}
