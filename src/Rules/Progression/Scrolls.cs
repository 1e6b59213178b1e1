namespace Rules;

/// <summary>The merge scrolls owned; there are none for "alien".</summary>
public class ScrollJewelryData
{
    public int scrolls_common;
    public int scrolls_uncommon;
    public int scrolls_rare;
    public int scrolls_epic;
    public int scrolls_legendary;

    public int GetCount(string rarity) => this.GetValue<int>("scrolls_" + rarity);

    public void SetCount(string rarity, int count) => this.SetValue("scrolls_" + rarity, count);
}

/// <summary>What the reveal screen shows of a scroll.</summary>
public class ScrollItemData
{
    public string rarity = "";
}

public class BuyScrollData
{
    public int ruby = -1;
    public int scroll_add;
    public string rarity = "";
}
