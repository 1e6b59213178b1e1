namespace Game;

/// <summary>Merges two gems into one of the next rarity. Unlike at the jeweller's, this can't fail.</summary>
public class OfferGemsMergeItem : OfferUpgrade
{
    public ItemSlot[] itemSlots = [];

    protected override void onOfferDataChanged()
    {
        if (bufferData.gems is not [var first, var second, ..])
            return;
        itemSlots[0].SetGems([first]);
        itemSlots[1].SetGems([second]);

        var merged = new GemItemData { id = first.id, keyword = first.keyword, rarity = Misc.GetNextRarity(first.rarity) };
        thing.Show(GoodView.Gem(merged, count: 1) with { Text = JsonLocalization.Localize("Gem.Label_" + merged.keyword) });
        growth?.Show(AppSettings.gems.GetSkillPercent(first), AppSettings.gems.GetSkillPercent(merged), "%");
    }
}
