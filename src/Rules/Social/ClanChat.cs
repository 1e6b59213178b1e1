namespace Rules;

public class ClanMessagesList
{
    /// <summary>Newest first.</summary>
    public List<ClanMessageData>? messages;
}

public class ClanMessageData
{
    public int id;
    public int cln_id;
    public int prf_id;
    public string prf_nick = "";

    /// <summary>Whom a system message is about, 0 for nobody.</summary>
    public int prf_id_to;

    public string prf_nick_to = "";
    public string type = "";
    public string text = "";

    /// <summary>The message's age in seconds when it arrived.</summary>
    public int uptime;

    /// <summary>The moment of receipt; the client's own.</summary>
    public double received;

    /// <summary>Not 0: a listed message that is not shown.</summary>
    public int flag;
}

/// <summary>The push "Clan_data": a message was deleted, energy was given, a member was expelled.</summary>
public class ClanActionData
{
    public string type = "";
    public int cms_id;
    public int prf_id_to;
    public string value = "";
}

public class ChatSendMessageData
{
    /// <summary>The id the message got; 0 when it was not sent.</summary>
    public int cms_id;
}

/// <summary>Answer of asking the clan for energy.</summary>
public class ClaimEnergyData
{
    public int cms_id;
    public int energy_stamp;
    public int energy_lim;
}

/// <summary>Answer of accepting or refusing a player who wants to join.</summary>
public class ChatJoinRequestData
{
    /// <summary>The request that is done with, 0 for none.</summary>
    public int cms_id;

    public bool in_clan;
    public bool accept;
    public bool reject;
}

/// <summary>Answer of inviting a player into the clan.</summary>
public class ClanInviteData
{
    /// <summary>Above 0 when he had asked to join it already: the request to accept.</summary>
    public int req_cms_id;

    public bool done;
    public int id;
    public bool accept;
    public bool reject;
}

/// <summary>Answer of giving a member another rank; 1 for <see cref="kick"/> when he is out of the clan.</summary>
public class ClanStatusChangeData
{
    public int cms_id;
    public int priv_lvl;
    public int kick;
}

/// <summary>What a system message of the chat is about, as its text.</summary>
public class ClanMsgActionData
{
    public int level;
    public int power;
    public string country = "INT";
    public string skin = "";
    public int priv_lvl;
}
