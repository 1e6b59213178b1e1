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
