namespace Rules;

/// <summary>"quests.json": the daily quests.</summary>
public class QuestsList
{
    public List<QuestItem> items = [];
}

/// <summary>A daily quest: its target and what it brings.</summary>
public class QuestItem
{
    public int id;
    public string keyword = "";
    public int level;
    public int limit;
    public int coins;
    public int ruby;
    public int energy;
    public int scrolls;

    /// <summary>The quest with what it brings to a player.</summary>
    /// <param name="buffs">They may double it.</param>
    /// <param name="adsCoins">See <see cref="QuestsData.ads_quest_coins"/>.</param>
    public QuestItem For(ForeverBuffs? buffs, int adsCoins)
    {
        var (own, times) = ((QuestItem)MemberwiseClone(), buffs?.QuestTimes ?? 1);
        own.coins = times * (coins + (keyword == "ads" ? adsCoins : 0));
        (own.ruby, own.energy, own.scrolls) = (times * ruby, times * energy, times * scrolls);
        return own;
    }
}

/// <summary>"quests_cfg.json": quests a day by player level, and scrolls that fill each kind of chest.</summary>
public class SettingsQuests
{
    public SettingsQuestsMetaLimits[] meta_limits = [];
    public SettingsQuestsChestsLimits[] chests_limits = [];
}

public class SettingsQuestsMetaLimits
{
    public int level;
    public int limit;
}

public class SettingsQuestsChestsLimits
{
    public string chest = "";
    public int limit;
}

/// <summary>Answer of "quests": the player's quests of the day.</summary>
public class QuestsData
{
    public QuestInfoData info = new();
    public List<QuestData> data = [];

    /// <summary>What the quest for a video brings beside its own coins.</summary>
    public int ads_quest_coins;
}

/// <summary>The chest that the quests fill with scrolls.</summary>
public class QuestInfoData
{
    /// <summary>Seconds until the next day's quests.</summary>
    public int exp_time;

    public int scrolls_cnt;
    public string chest = "";
}

public class QuestData
{
    public int qst_id;
    public int progress;
    public int limit;

    /// <summary>0 under way, 1 done, 2 collected.</summary>
    public int state;
}

/// <summary>Answer of collecting what a quest brings. A balance below 0 hasn't changed.</summary>
public class QuestRewardData
{
    /// <summary>The chest to be filled next, if it is another one now.</summary>
    public string new_chest = "";

    /// <summary>The chest that is full, with its contents.</summary>
    public string chest = "";

    public List<CharacterItemData>? chest_items;
    public EnergyData? energy;
    public int scrolls_cnt = -1;
    public int coins = -1;
    public int ruby = -1;

    /// <summary>The quest can be done again.</summary>
    public bool ads_stay;

    /// <summary>It counts for the day's big quest.</summary>
    public bool meta_inc;
}

public class QuestAdsViewData
{
    public bool done;
    public int tokens_add;
}
