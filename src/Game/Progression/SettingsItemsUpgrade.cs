namespace Game.Progression;

/// <summary>"item_upgrade.json": what stars and rerolls cost, by the item's rarity.</summary>
public class SettingsItemsUpgrade
{
    public SettingsItemsUpgradeItem common = new();
    public SettingsItemsUpgradeItem uncommon = new();
    public SettingsItemsUpgradeItem rare = new();
    public SettingsItemsUpgradeItem epic = new();
    public SettingsItemsUpgradeItem legendary = new();
    public SettingsItemsUpgradeItem alien = new();
}
