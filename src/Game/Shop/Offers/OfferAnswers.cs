using System.Globalization;

namespace Game;

/// <summary>
/// Answers to the purchase of an offer or to a change of it. They are handled here and not by the offer's card, which may be gone
/// by then.
/// </summary>
internal static class OfferAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["buyOfferData"] = static answer => Receive(answer, answer.Read<ItemsCollectData>()),
        ["offerBuyData"] = static answer => Receive(answer, OlderOffer.Read(answer.Read<OfferBuyData>(), answer.SentNumber("off_id"))),
        ["offerChangeItemData"] = Fit,
        ["changeGemData"] = Fit,
    };

    /// <summary>The player has chosen another item or gem for the offer to improve.</summary>
    private static void Fit(NetworkDataParam answer) =>
        OwnOffers.Fit(answer.SentText("off_type"), answer.SentNumber("off_id"), answer.Read<Offer2Data>().new_buffer);

    private static void Receive(NetworkDataParam answer, ItemsCollectData bought)
    {
        // The same answer may arrive twice, but the goods are given once.
        if (answer.sendData?.TryAdd("received", "") == false) return;
        var made = Json.Read<Offer2BufferData>(answer.sendData?.GetValueOrDefault("buffer")) ?? new();
        foreach (var good in bought.out_goods) GemAnswers.AddFromOffer(good, made);
        if (bought.bil_ret.Split(';') is not [var type, var idText, var placeText] || !int.TryParse(idText, CultureInfo.InvariantCulture, out var id)
            || !int.TryParse(placeText, CultureInfo.InvariantCulture, out var place)) return;
        // The card and its screen have to close before the goods are revealed.
        OwnOffers.Buy(type, id, place);
        if (OfferContents.Find(type, id, made.level)?.GoodsByPrice.ElementAtOrDefault(place) is { } goods) new OfferGain(bought, made, place).Collect(goods);
    }
}
