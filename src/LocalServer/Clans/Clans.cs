namespace LocalServer;

/// <summary>Loads, adds and deletes clans. <see cref="Store.Search"/> finds those that match a condition.</summary>
internal static class Clans
{
    /// <param name="id">0 for no clan.</param>
    public static Clan? FindClan(this Store store, int id) => id == 0 ? null : store.Find<Clan>(NameOf(id));

    public static Clan Add(this Store store, Clan clan) => store.Add(NameOf(clan.Id), clan);

    public static ClanChat ChatOf(this Store store, Clan clan) =>
        store.Find<ClanChat>(ChatNameOf(clan.Id)) ?? store.Add(ChatNameOf(clan.Id), new ClanChat());

    public static ClanSimulationState SimulationStateOf(this Store store, Clan clan) =>
        store.Find<ClanSimulationState>(StateNameOf(clan.Id)) ?? store.Add(StateNameOf(clan.Id), new ClanSimulationState());

    public static void DeleteClan(this Store store, Clan clan)
    {
        store.Delete(NameOf(clan.Id));
        store.Delete(ChatNameOf(clan.Id));
        store.Delete(StateNameOf(clan.Id));
    }

    /// <summary>The clan of a player or computer player, and his rank in it; null without a clan.</summary>
    public static (Clan Clan, int Rank)? FindClanOf(this Store store, Player player)
    {
        if (store.FindClan(player.Clan) is not { } clan)
            return null;
        return clan.FindMember(player.Id) is { } member ? (clan, member.Rank) : null;
    }

    /// <summary>The clan of a player or computer player as all others see it; an empty record if he has none.</summary>
    public static ClanProfileData ClanProfileOf(this Store store, Player player) =>
        store.FindClanOf(player) is var (clan, rank)
            ? new() { id = clan.Id, name = clan.Name, icon = clan.Icon, priv_lvl = rank }
            : new();

    /// <summary>Sets the clan of a player or computer player: see <see cref="Player.Clan"/>.</summary>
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

    /// <summary>The face of a player or computer player; an empty one if there is no such player.</summary>
    public static Face FaceOf(this Store store, int player) =>
        store.FindPlayer(player)?.ToFace() ?? store.FindFace(player) ?? new();

    /// <summary>The clans that a player has asked to join, or that have invited him.</summary>
    public static List<Clan> FindPendingClans(this Store store, int player) => store.Search<Clan>("clan",
        """
        EXISTS (SELECT 1 FROM json_each(record, '$.Invited') WHERE value = ?1)
        OR EXISTS (SELECT 1 FROM json_each(record, '$.Requests') WHERE value ->> 'Player' = ?1)
        """, player);

    private static string NameOf(int id) => $"clan_{id}";

    private static string StateNameOf(int id) => $"life_{id}";

    private static string ChatNameOf(int id) => $"chat_{id}";
}
