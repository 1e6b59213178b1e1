namespace Game.Shop;

/// <summary>"o2_config.json": rules of all offers.</summary>
public class SettingsO2_Config
{
    /// <summary>Goods of which only one offer may stand alone at a time.</summary>
    public List<string> o2conf_duplicate_goods_types = [];
}
