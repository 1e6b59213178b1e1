namespace Game;

/// <summary>Keys for the mine with what comes with them, and what may lie behind the doors that they open.</summary>
public class OfferKeysPlusBonusItem : OfferCustomContent
{
    public OfferItem awards = null!;

    protected override void onOfferDataChanged()
    {
        if (OfferGood.ReadGroup(offerGoods[0]).Find(static good => good.Name.StartsWith("keys_")) is not { } keys) return;
        // Rewards name gems by their rarity alone.
        awards.UpdateDataTask([.. AppSettings.gems.mine_keys_rewards.GetRewards(keys.Name["keys_".Length..]).Select(static award => award.Replace("gems_", "gem:any:"))], "");
    }
}
