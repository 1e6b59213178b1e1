namespace Game;

/// <summary>Keys for the mine, and what may lie behind the doors that they open. What comes with them is shown as the gift.</summary>
public class OfferKeysPlusBonusItem : OfferCustomContent
{
    public OfferItemSlot thing = null!;
    public Node awards = null!;
    public Template award = null!;

    protected override void onOfferDataChanged()
    {
        if (OfferGood.ReadGroup(offerGoods[0]).Find(static good => good.Name.StartsWith("keys_")) is not { } keys) return;
        thing.Show(GoodLook.Of(keys, bufferData));
        awards.DestroyChildren();
        foreach (var text in AppSettings.gems.mine_keys_rewards.GetRewards(keys.Name["keys_".Length..]))
            award.Create<ValuePad>(awards)!.stringData = text;
    }
}
