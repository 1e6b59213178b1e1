namespace Game.Social;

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
