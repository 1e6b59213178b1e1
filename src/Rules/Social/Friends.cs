namespace Rules;

/// <summary>A friend, or a row in the season's leaderboard.</summary>
public class SocialPlayerItem
{
    public int idx;
    public int id;
    public string nick = "";

    /// <summary>Model of the hero.</summary>
    public string skin = "";

    public int level;
    public string country = "";
    public int league;
    public int rating;
    public int cln_id;
    public string cln_name = "";
    public string cln_icon = "";
}

/// <summary>A row in any other leaderboard of players.</summary>
public class UserListData
{
    public int idx;
    public int id;
    public string nick = "";
    public int level;
    public string country = "";

    /// <summary>[0] is 1 if the player is online.</summary>
    public int[] online = [0, 0];

    /// <summary>Name of the clan, in answers that don't use <see cref="clan_name"/>.</summary>
    public string clan = "";

    public string clan_name = "";
    public int clan_level;
    public string clan_icon = "1,1,1,#ffffff,#ffffff";
    public int power = -1;
    public int value = -1;
}

/// <summary>"social2.json": friends, invitations and gifts of energy.</summary>
public class SettingsSocial2
{
    public List<SettingsSocial2AwardItem> social2_invitations_awards = [];

    /// <summary>Number of gifts that can wait to be collected at a time.</summary>
    public int social2_energy_slots;

    /// <summary>Number of gifts that a player can send in a day.</summary>
    public int social2_energy_sent_limit;

    /// <summary>Energy in a gift.</summary>
    public int social2_energy_collect_cnt;

    /// <summary>Number of gifts sent that fill the friends' chest.</summary>
    public int social2_chest_count;
}

public class SettingsSocial2AwardItem
{
    public string key = "";
    public string type = "";
    public string value = "";
}

/// <summary>The player's friends and their gifts of energy. Lists of numbers are texts, joined by ",".</summary>
public class SocialNewData
{
    /// <summary>Number of gifts sent today, and the friends who got them.</summary>
    public int enrg_sent_cnt;

    public string enrg_sent_ids = "";

    /// <summary>Number of friends who accepted the player's invitation, and rewards for them that he has collected.</summary>
    public int invitations;

    public string invs_collected = "";

    /// <summary>Slots with a gift, from 1, and slots emptied today.</summary>
    public string energy = "";

    public string energy_collected = "";

    /// <summary>The player's reward for accepting an invitation: "type:value" joined by ";".</summary>
    public string award = "";

    /// <summary>Gifts sent that count towards the friends' chest.</summary>
    public int chest_progress;

    public List<SocialPlayerItem> friends = [];
}

/// <summary>Answer to sending a gift. Contains a chest if this gift completed it.</summary>
public class Social2SendGiftData
{
    public int chest_progress;
    public string chest = "";
    public List<CharacterItemData> chest_items = [];

    /// <summary>See <see cref="Chest.rewards"/>.</summary>
    public List<CollectedAwardsItem> rewards = [];
}

/// <summary>Answer to collecting a gift.</summary>
public class CollectGiftData
{
    public string new_energy = "";
    public string new_energy_collected = "";
    public EnergyData energy = new();
}

/// <summary>Answer to sending energy to a clan member who asked for it.</summary>
public class SendEnergyData
{
    public bool done;
    public int cms_id;

    /// <summary>Energy that the request has received so far.</summary>
    public int cms_energy;

    public EnergyData energy = new();

    /// <summary>New balance; -1 if unchanged.</summary>
    public int coins = -1;

    public int cms_id_sent;
}
