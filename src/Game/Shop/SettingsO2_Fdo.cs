namespace Game.Shop;

/// <summary>"o2_fdo.json": the first offers a player gets, one after another.</summary>
/// <remarks>
/// In all offers ";" parts the price slots, "," the goods of a slot and ":" the fields of a good.
/// </remarks>
public class SettingsO2_Fdo
{
    public List<SettingsO2_FdoItem> items = [];
}

public class SettingsO2_FdoItem
{
    public int id;
    public string keyword = "";
    public string goods = "";
    public string price = "";
    public string icon = "";
    public string bestval_key = "";
    public string bestval_val = "";
    public int sequence;
    public string expire = "";
}
