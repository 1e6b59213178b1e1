namespace Game;

/// <summary>What the pages hold.</summary>
public partial class ShopPopup
{
    public Node chestsContainer = null!;
    public Node resourcesContainer = null!;
    public Node adsContainer = null!;

    public Template chestItemTemplate = null!;
    public Template resourcesBlockTemplate = null!;
    public Template adsChestItemTemplate = null!;
    public Template adsBattleBonusItemTemplate = null!;
    public Template adsEnergyItemTemplate = null!;
    public Template adsRerollItemTemplate = null!;
    public Template adsQuestsItemTemplate = null!;
    public Template friendItemTemplate = null!;

    private void Fill(string name)
    {
        switch (name)
        {
            case "Offers":
                UpdatePageOffers();
                break;
            case "Chests" when chestsContainer.Children.Count == 0:
                foreach (var row in AppSettings.shop2.shop2_chests) chestItemTemplate.Create<ShopChestLi>(chestsContainer)!.data = row;
                break;
            case "Resources" when resourcesContainer.Children.Count == 0:
                AddPacks();
                break;
            case "Ads":
                UpdateVideos();
                indicatorsManager?.setIndicatorState("shop_ads_show", false);
                break;
        }
    }

    private void AddPacks()
    {
        var (shop, permits, level) = (AppSettings.shop2, AppSettings.permits, AppData.profileData.profile.level);
        ShopMiniItemsContainer? block = null;
        Add("Ruby", shop.shop2_ruby);
        Add("Coins", shop.shop2_coins);
        Add("Crystals", shop.shop2_crystals);
        Add("gorvinium", shop.shop2_gorvinium);
        if (level >= permits.lvl_jewelry) Add("Dust", shop.shop2_dust);
        if (level >= permits.lvl_events) Add("Tokens", shop.shop2_tokens);
        block?.Complete();

        void Add(string resource, List<SettingsShop2ResItem> packs)
        {
            // What belongs together stands together, if it can.
            if (block != null && packs.Count > block.Room) Turn();
            foreach (var pack in packs)
            {
                if (block is not { Room: > 0 }) Turn();
                block!.Add(resource, pack);
            }
        }

        void Turn()
        {
            block?.Complete();
            block = resourcesBlockTemplate.Create<ShopMiniItemsContainer>(resourcesContainer);
        }
    }

    /// <summary>A card is there as long as it has something to give today.</summary>
    internal void UpdateVideos()
    {
        var place = 0;
        foreach (var keyword in AppSettings.shop2.shop2_advert)
        {
            var card = adsContainer.Child(keyword);
            if (VideoCell(keyword) is not { } template)
            {
                card?.Destroy();
                continue;
            }
            card ??= template.Create(adsContainer);
            (card.Name, card.Index) = (keyword, place++);
        }
    }

    private Template? VideoCell(string keyword) => keyword switch
    {
        "advert_chest" => adsChestItemTemplate,
        "energy_ads" when Misc.getEnergyFromTopBar().ads_refill < AppSettings.global.energy_ads_refill_max => adsEnergyItemTemplate,
        "reroll_ads" when shopData.reroll_ads < AppSettings.global.workshop_reroll_ads_limit => adsRerollItemTemplate,
        "batt_bonus" when shopData.batt_bonus[1] > 0 => adsBattleBonusItemTemplate,
        "quest_ads" when shopData.ads_quest_data.state <= 1 => adsQuestsItemTemplate,
        "inv_friends" when PopupManager.Instance.Has(PopupType.SOCIAL) => friendItemTemplate,
        _ => null,
    };
}
