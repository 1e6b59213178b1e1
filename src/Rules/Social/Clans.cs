namespace Rules;

public class ClanData
{
    /// <summary>The place in the list shown now.</summary>
    public int idx;

    public int id;

    /// <summary>The id shown to players.</summary>
    public string id_base = "";

    public string name = "";
    public string descr = "";
    public int level;
    public string icon = "1,1,1,#FFFFFF,#FFFFFF";
    public string region = "";
    public int users;
    public int maxUsers = 20;
    public int power;
    public int bwins;

    /// <summary>"public", "request" or "private".</summary>
    public string type = "public";

    public int min_level;
    public int online;
    public bool no_join;
    public ClanChestData chest = new();

    public ClanData Copy() => (ClanData)MemberwiseClone();
}

/// <summary>The player's clan with its members and the latest messages.</summary>
public class MyClanData
{
    public int id;
    public int priv_lvl;
    public ClanData? clan;
    public List<ClanUserData>? users;

    /// <summary>Newest first.</summary>
    public List<ClanMessageData>? messages;

    public List<ClanInvitationData>? invitations;

    /// <summary>The player has asked to join this clan, and it hasn't answered yet.</summary>
    public bool request;

    /// <summary>Seconds until the player may ask the clan for energy again.</summary>
    public int energy_stamp;

    /// <summary>The energy requests that the player has answered.</summary>
    public int[] energy_cms_ids = [0];
}

/// <summary>The player's clan in the profile; a fresh record means no clan.</summary>
public class ClanProfileData
{
    public int id;
    public string name = "";
    public int priv_lvl;
    public string icon = "1,1,1,#FFFFFF,#FFFFFF";
    public ClanChestData chest = new();
}

public class ClanUserData
{
    public int idx;
    public int id;
    public string nick = "";

    /// <summary>The hero, for his face.</summary>
    public string skin = "";

    public int level;
    public int league;
    public string country = "";

    /// <summary>0 for a member up to 3 for the leader.</summary>
    public int priv_lvl;

    public int power;
    public int bwins;

    /// <summary>The first is 1 while the member is online.</summary>
    public int[] online = [0, 0];
}

/// <summary>The clans for who looks for one, and those that invite him.</summary>
public class ClansListData
{
    public List<ClanData> clans_list = [];
    public List<ClanInvitationData> invitations = [];
}

/// <summary>A clan that invites the player.</summary>
public class ClanInvitationData
{
    public int id;
    public string name = "";
    public int level;
    public string icon = "1,1,1,#FFFFFF,#FFFFFF";
    public string region = "";
    public int users;
    public int maxUsers = 20;
    public int power;
}

/// <summary>Answer of joining a clan.</summary>
public class ClanJoinData
{
    /// <summary>The clan, if the player is a member now.</summary>
    public int id;

    /// <summary>The clan has to agree first.</summary>
    public bool request;
}

/// <summary>Answer of founding a clan.</summary>
public class ClanCreateData
{
    public int coins = -1;
    public int id;
}

public class ClanLeaveData
{
    public bool leave;

    /// <summary>The clan was dissolved with the player's leaving.</summary>
    public bool destroy;
}

/// <summary>"clans.json": the clans.</summary>
public class SettingsClans
{
    public int clan_creation_price;
    public int[] clan_min_level_range = [0, 0];
    /// <summary>[1] signs and [2] patterns of clan icons.</summary>
    public int[] clan_icon_parts = [0, 0, 0];
    public int clan_snd_enrg_value;
    public int clan_req_enrg_max;
    /// <summary>In hours.</summary>
    public int clan_req_enrg_interval;
    public int clan_snd_enrg_coins;
    public int clan_chat_max_msgs;
    /// <summary>How many fights the members have to win together for each level of their chest.</summary>
    public int[] clan_chest_levels = [1];
    /// <summary>How long a chest fills, and how long it is until the next one does.</summary>
    public int clan_chest_fill_hours = 48, clan_chest_rest_hours = 24;
    public bool clan_is_visible = true;

    /// <summary>The levels that a clan may ask for: the lowest, then by tens.</summary>
    public IEnumerable<int> MinLevels()
    {
        var (level, highest) = (clan_min_level_range[0], clan_min_level_range[1]);
        yield return level;
        for (level = level / 10 * 10; level < highest;) yield return level += 10;
    }
}

/// <summary>One entry of the palette of clan icons: the colour of the background and the tint of the pattern.</summary>
public class ClanIconColor(string background = "#FFFFFF", string pattern = "#000000")
{
    public string[] colors = [background, pattern];
}
