using System.Globalization;

namespace Game;

/// <summary>A chest, and how likely each rarity is in it.</summary>
public class ChestOfferItem : OfferCustomContent
{
    public LocalizedText qtyText = null!;
    public Node chestRarityContainer = null!;
    public Template chestRarityTemplate = null!;

    protected override void onOfferDataChanged()
    {
        var chest = OfferGood.ReadGroup(offerGoods[0])[0][1];
        qtyText.setValue(Misc.chestData(chest).count.ToString(CultureInfo.InvariantCulture));
        Misc.ShowChances(chest, chestRarityContainer, chestRarityTemplate);
    }
}
