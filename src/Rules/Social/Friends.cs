namespace Rules;

/// <summary>A friend, and a row of the season's leaderboard.</summary>
public class SocialPlayerItem
{
    public int idx;
    public int id;
    public string nick = "";

    /// <summary>Which hero he has chosen.</summary>
    public string skin = "";

    public int level;
    public string country = "";
    public int league;
    public int rating;
    public int cln_id;
    public string cln_name = "";
    public string cln_icon = "";
}

/// <summary>A row of any leaderboard of players.</summary>
public class UserListData
{
    public int idx;
    public int id;
    public string nick = "";
    public int level;
    public string country = "";

    /// <summary>The first is 1 while the player is online.</summary>
    public int[] online = [0, 0];

    /// <summary>The clan's name where <see cref="clan_name"/> does not carry it.</summary>
    public string clan = "";

    public string clan_name = "";
    public int clan_level;
    public string clan_icon = "1,1,1,#ffffff,#ffffff";
    public int power = -1;
    public int value = -1;
}

/// <summary>"social2.json": friends, their invitations and energy gifts.</summary>
public class SettingsSocial2
{
    public List<SettingsSocial2AwardItem> social2_invitations_awards = [];
    public int social2_energy_slots;
    public int social2_energy_sent_limit;
    public int social2_energy_collect_cnt;
    public int social2_chest_count;
}

public class SettingsSocial2AwardItem
{
    public string key = "";
    public string type = "";
    public string value = "";
}

/// <summary>The player's friends, and the energy they send each other. Lists of numbers are texts, joined by ",".</summary>
public class SocialNewData
{
    /// <summary>How many gifts the player has sent, and to whom.</summary>
    public int enrg_sent_cnt;

    public string enrg_sent_ids = "";

    /// <summary>How many friends have come by his invitation, and which prizes for them he has.</summary>
    public int invitations;

    public string invs_collected = "";

    /// <summary>The slots, from 1, that friends have filled, and those that he has emptied.</summary>
    public string energy = "";

    public string energy_collected = "";

    /// <summary>What he gets for having come by an invitation himself: "type:value" joined by ";".</summary>
    public string award = "";

    /// <summary>Gifts sent towards the friends' chest.</summary>
    public int chest_progress;

    public List<SocialPlayerItem> friends = [];
}

/// <summary>Answer of sending a friend energy, with a chest if that was the last gift it took.</summary>
public class Social2SendGiftData
{
    public int chest_progress;
    public string chest = "";
    public List<CharacterItemData> chest_items = [];
}

/// <summary>Answer of taking energy from a slot.</summary>
public class CollectGiftData
{
    public string new_energy = "";
    public string new_energy_collected = "";
    public EnergyData energy = new();
}

/// <summary>Answer of sending energy to a member of the clan who has asked for it.</summary>
public class SendEnergyData
{
    public bool done;
    public int cms_id;

    /// <summary>What the request has received by now.</summary>
    public int cms_energy;

    public EnergyData energy = new();

    /// <summary>All that the player has now; below 0 they are as before.</summary>
    public int coins = -1;

    public int cms_id_sent;
}
