namespace Game.Shop;

/// <summary>An offer of the older screens; the meaning of <c>value</c> depends on the type.</summary>
public class OfferItemData
{
    public int id;
    public string title_key = "";
    public string type = "";
    public string value = "";
    public string trigger_value = "";
    public string preview_icon = "";
    public string preview_bg = "";
    public int prcnt;
}
