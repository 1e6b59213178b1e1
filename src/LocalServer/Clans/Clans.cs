namespace LocalServer;

/// <summary>The clans there are. They are records like any other: <see cref="Store.Search"/> finds those that a player looks for.</summary>
internal static class Clans
{
    /// <param name="id">0 for no clan.</param>
    public static Clan? FindClan(this Store store, int id) => id == 0 ? null : store.Find<Clan>(NameOf(id));

    public static Clan Add(this Store store, Clan clan) => store.Add(NameOf(clan.Id), clan);

    public static ClanChat ChatOf(this Store store, Clan clan) => store.Find<ClanChat>(ChatNameOf(clan.Id)) ?? store.Add(ChatNameOf(clan.Id), new ClanChat());

    public static ClanLife LifeOf(this Store store, Clan clan) => store.Find<ClanLife>(LifeNameOf(clan.Id)) ?? store.Add(LifeNameOf(clan.Id), new ClanLife());

    public static void Dissolve(this Store store, Clan clan)
    {
        store.Delete(NameOf(clan.Id));
        store.Delete(ChatNameOf(clan.Id));
        store.Delete(LifeNameOf(clan.Id));
    }

    /// <summary>What everybody may know of a player's clan, be he of the computer or not; a fresh record without one.</summary>
    public static ClanProfileData ClanOf(this Store store, Player player) =>
        store.FindClan(player.Clan) is { } clan && clan.Find(player.Id) is { } member
            ? new() { id = clan.Id, name = clan.Name, icon = clan.Icon, priv_lvl = member.Rank }
            : new();

    /// <summary>Notes with a player, be he of the computer or not, where to look for his clan.</summary>
    public static void SetClan(this Store store, int player, int clan)
    {
        if (store.FindPlayer(player) is { } playing)
        {
            playing.Clan = clan;
        }
        else if (store.FindFace(player) is { } face)
        {
            face.Clan = clan;
            store.SetFace(player, face);
        }
    }

    /// <summary>What lists show of a player, be he of the computer or not.</summary>
    public static Face FaceOf(this Store store, int player) => store.FindPlayer(player)?.ToFace() ?? store.FindFace(player) ?? new();

    /// <summary>Those that a player has asked to join or that have invited him.</summary>
    public static List<Clan> ClansWaitingFor(this Store store, int player) => store.Search<Clan>("clan",
        """
        EXISTS (SELECT 1 FROM json_each(record, '$.Invited') WHERE value = ?1)
        OR EXISTS (SELECT 1 FROM json_each(record, '$.Requests') WHERE value ->> 'Player' = ?1)
        """, player);

    private static string NameOf(int id) => $"clan_{id}";

    private static string LifeNameOf(int id) => $"life_{id}";

    private static string ChatNameOf(int id) => $"chat_{id}";
}
