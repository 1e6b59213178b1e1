namespace Game;

/// <summary>Fills all sockets of an item with gems.</summary>
public class OfferItemAllGems : OfferUpgrade
{
    public OfferItem gems = null!;

    protected override bool NeedsSockets => true;

    protected override void onOfferDataChanged()
    {
        if (Item is not { } item)
            return;
        ShowItem(item);
        gems.UpdateDataTask([.. item.gems.vars.Select(socket => $"gem:{socket.name}:{item.rarity}")], buffer: "");
    }
}
