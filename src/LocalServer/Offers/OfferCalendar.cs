using System.Globalization;

namespace LocalServer;

/// <summary>
/// Which offers a player gets, and when: first those of the first days, then one each day and one each weekend. Others answer
/// to what happens. The same player at the same time always gets the same.
/// </summary>
internal static class OfferCalendar
{
    /// <summary>Until then each new level has something else to show.</summary>
    private const int MinLevel = 11;

    /// <summary>Amounts and prices of the daily offers rise with every so many levels.</summary>
    private const int LevelsPerBand = 10;

    /// <summary>The server's first day was a Thursday.</summary>
    private const int Saturday = 2;

    /// <summary>All that is open to the player; what comes by itself now is among it.</summary>
    public static List<Offer2Data> ListOpen(Player player, int now) => [.. GetOpen(player, now).Where(static offer => offer.off_type != OfferContents.Older)];

    /// <summary>The same for those that only the profile brings.</summary>
    public static List<OfferData> ListOpenOlder(Player player, int now) =>
    [
        .. from offer in GetOpen(player, now)
           where offer.off_type == OfferContents.Older
           select new OfferData { id = offer.off_id, off_id = offer.off_id, exp_time = offer.exp_time, time_left = offer.time_left, buffer = offer.buffer },
    ];

    private static IEnumerable<Offer2Data> GetOpen(Player player, int now) =>
        player.Offers.Concat(CreateDueOffers(player, now)).Select(offer => offer.ToData(player, now)).OfType<Offer2Data>();

    /// <summary>The offers that come by themselves and that the player hasn't got yet.</summary>
    public static List<PlayerOffer> CreateDueOffers(Player player, int now)
    {
        var due = new List<PlayerOffer>();
        if (player.Level < MinLevel)
            return due;
        if (!IsRunning("fdo"))
        {
            var first = AppSettings.o2_fdo.items.Where(item => !player.Offers.Exists(had => had.Type == "fdo" && had.Id == item.id)).OrderBy(static item => item.sequence);
            if (!first.Any(item => Add([("fdo", item.id)], 0, now + Seconds(item.expire))) && !IsRunning("single_offer") && !IsRunning("multi_offer"))
                Add([.. AppSettings.o2_single_offers.items.Select(static item => ("single_offer", item.id)),
                    .. AppSettings.o2_multi_offers.items.Select(static item => ("multi_offer", item.id))], Days.Of(now), now + Days.SecondsLeft(now));
        }
        var (week, day) = Math.DivRem(Days.Of(now), 7);
        if (day is Saturday or Saturday + 1 && !IsRunning("special_offer"))
            Add([.. AppSettings.o2_special_offers.items.Select(static item => ("special_offer", item.id))], week,
                now + Days.SecondsLeft(now) + (Saturday + 1 - day) * Days.Seconds);
        // Each of the older ones comes once. What improves the player's own things waits for an answer.
        foreach (var item in AppSettings.offers.items.Where(item => !player.Offers.Exists(had => (had.Type, had.Id) == (OfferContents.Older, item.id))))
            Add([(OfferContents.Older, item.id)], 0, item.type == "upgrade_items" ? PlayerOffer.UntilAnswered : now + Days.Seconds);
        return due;

        // One that was bought or refused holds its place until its time is over.
        bool IsRunning(string type) => player.Offers.Exists(offer => offer.Type == type && offer.End > now);

        // The offers take turns; one that isn't for this player is passed over.
        bool Add((string Type, int Id)[] offers, int turn, int end)
        {
            for (var i = 0; i < offers.Length; i++)
                if (CreateOffer(player, offers[(turn + i) % offers.Length], end, now, due) is { } offer)
                {
                    due.Add(offer);
                    return true;
                }
            return false;
        }
    }

    /// <summary>The next offer for such an event, unless one is running or its pause lasts.</summary>
    public static PlayerOffer? CreateForTrigger(Player player, string trigger, int now)
    {
        if (player.Level < MinLevel)
            return null;
        var offers = AppSettings.o2_trigger.items.Where(item => item.triggers.Split(',').Contains(trigger)).OrderBy(static item => item.sequence).ToList();
        var had = player.Offers.FindLast(offer => offer.Type == "trigger" && offers.Exists(item => item.id == offer.Id));
        var last = offers.FindIndex(item => item.id == had?.Id);
        if (had != null && (had.IsOpen(now) || now < had.End + Seconds(offers[last].cooldown)))
            return null;
        return Enumerable.Range(last + 1, offers.Count).Select(place => offers[place % offers.Count])
            .Select(item => CreateOffer(player, ("trigger", item.id), item.expire == "" ? PlayerOffer.UntilAnswered : now + Seconds(item.expire), now, []))
            .FirstOrDefault(static offer => offer != null);
    }

    /// <summary>Null when the player has no use for it, or has one of its kind of which there is only one at a time.</summary>
    private static PlayerOffer? CreateOffer(Player player, (string Type, int Id) offer, int end, int now, List<PlayerOffer> others)
    {
        var bands = offer.Type switch { "single_offer" => AppSettings.o2_single_offers.config.Count, "multi_offer" => AppSettings.o2_multi_offers.config.Count / 2, _ => 0 };
        var band = Math.Min(1 + player.Level / LevelsPerBand, bands);
        if (OfferContents.Find(offer.Type, offer.Id, band) is not { } contents)
            return null;
        // Each is a present that one gets once: what is left of it comes again.
        List<int> taken = player.Offers.Find(had => (had.Type, had.Id, had.Buffer.level) == (offer.Type, offer.Id, band)) is { } had ? [.. had.Bought] : [];
        if (taken.Count == contents.Prices.Length)
            return null;
        var kind = contents.OnlyKind;
        if (AppSettings.o2_config.o2conf_duplicate_goods_types.Contains(kind)
            && player.Offers.Concat(others).Any(other => other.IsOpen(now) && other.Contents?.OnlyKind == kind))
            return null;
        return OfferFitter.TryFit(player, contents, band, new Random(player.Id ^ now)) is { } buffer
            ? new() { Type = offer.Type, Id = offer.Id, Begun = now, End = end, Bought = taken, Buffer = buffer }
            : null;
    }

    private static int Seconds(string text) => text == "" ? 0 : int.Parse(text, CultureInfo.InvariantCulture);
}
