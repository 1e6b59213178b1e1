namespace Game;

/// <summary>Fills the pages when they are opened. That of videos fills itself, as it needs the server's answer.</summary>
public partial class ShopPopup
{
    public Node chestsContainer = null!;
    public Node resourcesContainer = null!;

    public Template chestItemTemplate = null!;
    public Template resourcesBlockTemplate = null!;

    private void FillPage(string name)
    {
        switch (name)
        {
            case "Offers":
                UpdatePageOffers();
                break;
            case "Chests" when chestsContainer.Children.Count == 0:
                foreach (var row in AppSettings.shop2.shop2_chests)
                    chestItemTemplate.Create<ShopChestLi>(chestsContainer)!.data = row;
                break;
            case "Resources" when resourcesContainer.Children.Count == 0:
                AddPacks();
                break;
            case "Ads":
                indicatorsManager?.setIndicatorState("shop_ads_show", false);
                break;
        }
    }

    private void AddPacks()
    {
        var shop = AppSettings.shop2;
        var level = AppData.profileData.profile.level;
        ShopMiniItemsContainer? block = null;

        Add("Ruby", shop.shop2_ruby);
        Add("Coins", shop.shop2_coins);
        Add("Crystals", shop.shop2_crystals);
        Add("gorvinium", shop.shop2_gorvinium);
        if (level >= AppSettings.permits.lvl_jewelry)
            Add("Dust", shop.shop2_dust);
        if (level >= AppSettings.permits.lvl_events)
            Add("Tokens", shop.shop2_tokens);
        block?.FillFreeCells();

        void Add(string resource, List<SettingsShop2ResItem> packs)
        {
            foreach (var pack in packs)
            {
                if (block is not { FreeCells: > 0 })
                    block = resourcesBlockTemplate.Create<ShopMiniItemsContainer>(resourcesContainer);
                block!.Add(resource, pack);
            }
        }
    }
}
