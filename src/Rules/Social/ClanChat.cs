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

    /// <summary>Player whom a system message is about, 0 for none.</summary>
    public int prf_id_to;

    public string prf_nick_to = "";

    /// <summary>
    /// "msg" for a player's text. System messages: "join", "leave", "kick"; "priv_u" and "priv_d" for a promotion and a demotion;
    /// "energy" and "req" for requests for energy and to join; "req_a" and "req_r" for a request to join that was accepted or
    /// declined, "inv_a" and "inv_r" for an invitation.
    /// </summary>
    public string type = "";

    public string text = "";

    /// <summary>Age in seconds when the message arrived.</summary>
    public int uptime;

    /// <summary>Time at which the message arrived, in seconds since the game started. Set by the client.</summary>
    public double received;

    /// <summary>If not 0, the message isn't shown.</summary>
    public int flag;
}

/// <summary>
/// Sent by the server when a message was deleted, energy was given, a member was expelled or a request to join was declined.
/// </summary>
public class ClanActionData
{
    public string type = "";
    public int cms_id;
    public int prf_id_to;
    public string value = "";
}

public class ChatSendMessageData
{
    /// <summary>Id of the sent message; 0 if it wasn't sent.</summary>
    public int cms_id;
}

/// <summary>Answer to asking the clan for energy.</summary>
public class ClaimEnergyData
{
    public int cms_id;
    public int energy_stamp;
    public int energy_lim;
}

/// <summary>Answer to accepting or refusing a player who asks to join.</summary>
public class ChatJoinRequestData
{
    /// <summary>Message with the request, which can be removed; 0 for none.</summary>
    public int cms_id;

    public bool in_clan;
    public bool accept;
    public bool reject;
}

/// <summary>Answer to inviting a player to the clan.</summary>
public class ClanInviteData
{
    /// <summary>If the player had already asked to join, the message with his request; else 0.</summary>
    public int req_cms_id;

    public bool done;
    public int id;
    public bool accept;
    public bool reject;
}

/// <summary>Answer to changing a member's clan rank. <see cref="kick"/> is 1 if he was removed.</summary>
public class ClanStatusChangeData
{
    public int cms_id;
    public int priv_lvl;
    public int kick;
}

/// <summary>Details of a system message, sent as JSON in its text.</summary>
public class ClanMsgActionData
{
    public int level;
    public int power;
    public int bwins;
    public int league;
    public string country = "INT";
    public string skin = "";
    public int priv_lvl;
}
