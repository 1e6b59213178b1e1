namespace Game;

/// <summary>Shows the hero in a set of skins, with the pet that is sold with it, and the other goods.</summary>
public class SkinOfferItem : OfferCustomContent
{
    public OfferHero hero = null!;
    public Node skins = null!;
    public Template skin = null!;

    /// <summary>Goods that are sold together with the skins.</summary>
    public OfferItem others = null!;

    protected override void onOfferDataChanged()
    {
        var goods = OfferGood.ParseGroup(offerGoods[0]);
        var worn = goods.Where(static good => good.Name == "set_of_skins").SelectMany(static set => new[] { "armor", "weapon", "shield" }.Select(slot =>
            new CharacterItemData { slottype = slot, keyword = set[1], rarity = set[2], is_wearing = true })).ToList();
        skins.DestroyChildren();
        foreach (var part in worn)
            skin.Create<OfferItemSlot>(skins)!.ShowPicture(GoodView.Of(new OfferGood($"skin:{part.slottype}:{part.keyword}:{part.rarity}"), bufferData));
        string[] otherGoods = [.. goods.Where(static good => good.Name != "set_of_skins").Select(static good => good.Text)];
        others.Node.Active = otherGoods.Length > 0;
        others.UpdateDataTask(otherGoods, "");
        hero.Dress(new() { pet = goods.Find(static good => good.Name == "pet") is { } pet ? [pet[1]] : null }, worn);
    }
}
