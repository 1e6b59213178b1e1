namespace Game.Social;

/// <summary>The push "Clan_data": a message was deleted, energy was given, a member was expelled.</summary>
public class ClanActionData
{
    public string type = "";
    public int cms_id;
    public int prf_id_to;
    public string value = "";
}
