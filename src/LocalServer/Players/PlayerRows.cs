namespace LocalServer;

internal static class PlayerRows
{
    /// <summary>A player's row for lists that show his clan and tournament league.</summary>
    /// <param name="rating">The player's cups in the tournament.</param>
    public static SocialPlayerItem CreatePlayerRow(this Store store, int id, Face face, int rating)
    {
        var clan = store.FindClan(face.Clan) is { } found && found.FindMember(id) != null ? found : null;
        return new()
        {
            id = id,
            nick = face.Nick,
            skin = face.Skin,
            level = face.Level,
            country = face.Country,
            league = SeasonTrack.LeagueOf(rating),
            rating = rating,
            cln_id = clan?.Id ?? 0,
            cln_name = clan?.Name ?? "",
            cln_icon = clan?.Icon ?? "",
        };
    }
}
