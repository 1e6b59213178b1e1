namespace Game;

/// <summary>The hero in new skins, perhaps with a pet and a rune.</summary>
public class SkinOfferItem : OfferCustomContent
{
    public OfferHero hero = null!;
    public OfferItem skins = null!;

    /// <summary>What comes with them.</summary>
    public OfferItem others = null!;

    protected override void onOfferDataChanged()
    {
        var goods = OfferGood.ReadGroup(offerGoods[0]);
        var worn = goods.Where(static good => good.Name == "set_of_skins").SelectMany(static set => new[] { "armor", "weapon", "shield" }.Select(slot =>
            new CharacterItemData { slottype = slot, keyword = set[1], rarity = set[2], is_wearing = true })).ToList();
        skins.UpdateDataTask([.. worn.Select(static skin => $"skin:{skin.slottype}:{skin.keyword}:{skin.rarity}")], "");
        string[] rest = [.. goods.Where(static good => good.Name != "set_of_skins").Select(static good => good.Text)];
        others.Node.Active = rest.Length > 0;
        others.UpdateDataTask(rest, "");
        hero.Dress(new() { pet = goods.Find(static good => good.Name == "pet") is { } pet ? [pet[1]] : null }, worn);
    }
}
