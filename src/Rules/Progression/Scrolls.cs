namespace Rules;

/// <summary>Number of scrolls for merging gems that the player has. There are none for "alien" gems.</summary>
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

/// <summary>Details of a scroll on the reveal screen.</summary>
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
