namespace Game;

/// <summary>The page of the offers, and of what they have brought and can still be used.</summary>
public partial class ShopPopup
{
    /// <summary>The layouts that show what can still be used, by its keyword.</summary>
    private static readonly Dictionary<string, string> storeSkins = new()
    {
        ["tour_rating"] = "Tour_rating",
        ["bossbat_reset"] = "Hunt_tickets",
        ["item_reroll"] = "Item_reroll",
        ["full_reroll"] = "Full_reroll",
        ["bossbat_weakings"] = "Boss_weak_count",
        ["gem_instant_create"] = "Gems_instant_create",
    };

    public Node offersContainer = null!;
    public Scroller offersScroller = null!;

    /// <summary>Seen while there is nothing else.</summary>
    public Node noOffers = null!;

    /// <summary>Brings what has come since. A card whose time is over goes by itself.</summary>
    private void UpdatePageOffers()
    {
        AddMissingCards();
        noOffers.Active = offersContainer.Children.Count == 0;
        ShowWantedOffer();
    }

    /// <summary>The player has been led to an offer. Nothing moves before it is seen.</summary>
    private void ShowWantedOffer()
    {
        if (!offersContainer.Shown) return;
        if (FindCard(mainTabs.thing) is { } found) offersScroller.scrollToCurrent(found, setImmediately: false);
        mainTabs.thing = "";
    }

    private void AddMissingCards()
    {
        // The latest offer stands first.
        foreach (var offer in AppData.profileData.offers2)
            if (offer.exp_time != OwnOffers.Once && FindCard($"{offer.off_type}:{offer.off_id}") == null
                && OfferInfo.Create(offer, offersContainer) is { Exists: true } card) card.Node.Index = 0;
        foreach (var entry in AppData.profileData.o2store)
            if (offersContainer.Child($"{entry.keyword}_{entry.value}") == null) AddStoreItem(entry);
    }

    /// <summary>The offers have changed, and soon their cards will have, too.</summary>
    private void FollowOffers() => Run(async steps =>
    {
        await steps.NextFrame();
        if (offersContainer.Shown) UpdatePageOffers();
    });

    private Node? FindCard(string name) =>
        offersContainer.Children.FirstOrDefault(card => card.Get<OfferInfo>() is { offerData: var offer } && $"{offer.off_type}:{offer.off_id}" == name);

    private void AddStoreItem(Store2Data entry)
    {
        if (entry.IsUsedUp) return;
        var skin = storeSkins.GetValueOrDefault(entry.keyword, "");
        var layout = skin.Length > 0 ? "One_price/One_price_Skin" : "One_price/Places_1x";
        if (Layouts.Find("Shop/Offers/" + layout)?.Create<OfferInfo>(offersContainer) is not { } card) return;
        card.Node.Name = $"{entry.keyword}_{entry.value}";
        card.UpdateStoreDataAsync(entry, skin);
    }

    private void UpdateStoreItem(Store2Data entry)
    {
        if (offersContainer.Child($"{entry.keyword}_{entry.value}") is not { } card) AddStoreItem(entry);
        else if (entry.IsUsedUp) card.Destroy();
        else card.Get<OfferInfo>()?.UpdateStoreDataAsync(entry, "");
        noOffers.Active = offersContainer.Children.Count == 0;
    }
}
