namespace LocalServer;

internal static class PlayerRows
{
    /// <summary>A player as lists show him that say where he is in the tournament.</summary>
    /// <param name="rating">His cups.</param>
    public static SocialPlayerItem CreatePlayerRow(this Store store, int id, Face face, int rating)
    {
        var clan = store.FindClan(face.Clan) is { } found && found.Find(id) != null ? found : null;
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
