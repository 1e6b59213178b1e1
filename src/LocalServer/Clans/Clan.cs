namespace LocalServer;

/// <summary>
/// A clan as it is kept. Its members alone say who belongs to it. What grows, like a chat, is better a record of its own:
/// whoever looks for a clan reads through them all.
/// </summary>
internal sealed class Clan
{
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
}

internal sealed class ClanMember
{
    public int Id;

    /// <summary>From <see cref="Const.CLAN_USER"/> to <see cref="Const.CLAN_OWNER"/>.</summary>
    public int Rank;
}

internal sealed partial class Player
{
    /// <summary>Where to look for his clan; 0 for who never had one. He may have been expelled since, or it is dissolved.</summary>
    public int Clan;
}
