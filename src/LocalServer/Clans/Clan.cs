using System.Globalization;

namespace LocalServer;

/// <summary>
/// A clan as it is kept. Its members alone say who belongs to it. What grows, like a chat, is better a record of its own:
/// whoever looks for a clan reads through them all.
/// </summary>
internal sealed class Clan
{
    public const int Places = 20;

    public int Id;
    public string Name = "";
    public string Description = "";
    public string Icon = new ClanData().icon;

    /// <summary>The code of a country.</summary>
    public string Region = "";

    /// <summary>"public", "request" or "private".</summary>
    public string Type = "public";

    /// <summary>Of a player who wants to join.</summary>
    public int MinLevel;

    public List<ClanMember> Members = [];

    /// <summary>Players who may join whenever they like, until they belong to a clan.</summary>
    public List<int> Invited = [];

    /// <summary>Players who have asked to join, until somebody answers or they belong to a clan.</summary>
    public List<ClanRequest> Requests = [];

    /// <summary>See <see cref="ClanChests"/>.</summary>
    public List<ClanChest> Chests = [];

    /// <summary>The id that players see.</summary>
    public string ShownId => Id.ToString("X", CultureInfo.InvariantCulture);

    public bool IsFull => Members.Count >= Places;

    public ClanMember? Find(int player) => Members.Find(member => member.Id == player);
}

internal sealed class ClanMember
{
    public int Id;

    /// <summary>From <see cref="Const.CLAN_USER"/> to <see cref="Const.CLAN_OWNER"/>.</summary>
    public int Rank;

    /// <summary>When he joined.</summary>
    public int Since;
}

internal sealed class ClanRequest
{
    public int Player;

    /// <summary>Where it stands in the chat.</summary>
    public int Message;
}

internal sealed partial class Player
{
    /// <summary>Where to look for his clan; 0 for who never had one. He may have been expelled since, or it is dissolved.</summary>
    public int Clan;

    /// <summary>When he may ask his clan for energy again.</summary>
    public int NextClanEnergy;

    public static int ClanEnergyPause => AppSettings.clans.clan_req_enrg_interval * 3600;
}
