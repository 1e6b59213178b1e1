namespace Game.Social;

/// <summary>A member of a tour's group.</summary>
public class TournamentDataItem
{
    public int id;
    public string nick = "";
    public string country = "";
    public int wins;
    public bool can_play;
    public int cln_id;
    public string cln_name = "";
    public string cln_icon = "";
}
