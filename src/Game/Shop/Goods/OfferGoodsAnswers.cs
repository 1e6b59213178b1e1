namespace Game;

/// <summary>The player has chosen which of his things an offer is to improve.</summary>
internal static class OfferGoodsAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["offerChangeItemData"] = Fit,
        ["changeGemData"] = Fit,
    };

    private static void Fit(NetworkDataParam answer) => answer.Send<Offer2Data>(static fitted => fitted.new_buffer != "", fitted =>
    {
        (fitted.off_type, fitted.off_id, fitted.buffer) = (answer.Echo("off_type"), answer.Number("off_id"), fitted.new_buffer);
        AppData.profileData.offers2.FindLast(offer => (offer.off_type, offer.off_id) == (fitted.off_type, fitted.off_id))?.buffer = fitted.buffer;
    });
}
