namespace Game;

/// <summary>
/// Remembers which offers the player has seen, on their own screen or in the shop. An offer that returns has another end time,
/// and counts as new.
/// </summary>
internal static class OffersShown
{
    private const string Key = "OffersShown";

    private static string[] SeenKeys =>
        LocalStorageController.settings.GetText(Key).Split(',', StringSplitOptions.RemoveEmptyEntries);

    public static void Add(Offer2Data offer)
    {
        AppData.newOffers.RemoveAll(other => KeyOf(other) == KeyOf(offer));
        if (!SeenKeys.Contains(KeyOf(offer)))
            Save(SeenKeys.Append(KeyOf(offer)));
    }

    /// <summary>Returns the offers not seen yet, oldest first, and forgets those that are over.</summary>
    public static List<Offer2Data> FindNew(List<Offer2Data> offers)
    {
        var seen = SeenKeys;
        var keys = offers.ConvertAll(KeyOf);
        if (!seen.All(keys.Contains))
            Save(seen.Where(keys.Contains));
        return offers.FindAll(offer => !seen.Contains(KeyOf(offer)));
    }

    private static void Save(IEnumerable<string> keys) => LocalStorageController.settings.Set(Key, string.Join(',', keys));

    private static string KeyOf(Offer2Data offer) => $"{offer.off_type}{offer.off_id}:{offer.exp_time}";
}
