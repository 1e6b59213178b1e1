namespace Game.Shop;

/// <summary>"shop_cfg.json": the cells of the older shop.</summary>
public class SettingsShopData
{
    public SettingsShopChestItem advert = new();
    public SettingsShopChestItem campaign_common = new();
    public SettingsShopChestItem campaign_uncommon = new();
    public SettingsShopChestItem campaign_rare = new();
    public SettingsShopChestItem campaign_epic = new();
    public SettingsShopChestItem campaign_legendary = new();
    public SettingsShopChestItem campaign_alien = new();
    public SettingsShopCoinsItem coins_1 = new();
    public SettingsShopCoinsItem coins_2 = new();
    public SettingsShopCoinsItem coins_3 = new();
    public SettingsShopCoinsItem coins_4 = new();
    public SettingsShopCoinsItem coins_5 = new();
    public SettingsShopCoinsItem gorvinium_1 = new();
    public SettingsShopCoinsItem gorvinium_2 = new();
    public SettingsShopCoinsItem gorvinium_3 = new();
}

public class SettingsShopChestItem
{
    public string type = "";
    public int count;
    public string price = "";
    /// <summary>Seconds between two chests; below 0 there is no timer.</summary>
    public int time = -1;
}

public class SettingsShopCoinsItem
{
    public int id;
    public int amount;
    public string price = "";
    public int first_bonus;
    public bool best;
}
