namespace Game;

/// <summary>One of the offers that come with the profile alone. Cards show it as any other; it has requests of its own.</summary>
public sealed class OlderOffer : Offer2Data
{
    /// <summary>The server's number for it; <see cref="Offer2Data.off_id"/> is its row of the configuration.</summary>
    public int id;

    private Dictionary<string, string> Form => new() { ["oda_id"] = id.ToString() };

    public void Buy() => NetworkController.Instance?.doRequest("offerBuyData", "main/offer_buy", Form,
        sendData: new() { ["off_id"] = off_id.ToString(), ["buffer"] = buffer });

    public void Skip() => NetworkController.Instance?.doBackgroundRequest("offerSkipData", "main/offer_skip", Form);

    public static OlderOffer Of(OfferData offer) => new()
    {
        id = offer.id,
        off_type = OfferContents.Older,
        off_id = offer.off_id,
        exp_time = offer.exp_time,
        time_left = offer.time_left,
        buffer = offer.buffer,
    };

    /// <summary>What has been bought, as the later offers tell it.</summary>
    /// <param name="row">The offer's row of the configuration.</param>
    public static ItemsCollectData Read(OfferBuyData bought, int row)
    {
        var days = OfferContents.Find(OfferContents.Older, row, 0)?.Groups[0].Find(static good => good.Name == "premium")?.Number(1) ?? 0;
        // Only premium brings more than the offer says.
        var more = days > 0 ? bought : new();
        var told = new ItemsCollectData
        {
            bil_ret = $"{OfferContents.Older};{row};0",
            chest = bought.chest,
            chest_items = bought.chest_items,
            premium_exp = bought.premium_exp,
            premium_days = days,
            coins_add = more.coins_add,
            ruby_add = more.ruby_add,
            crystals_add = more.crystals_add,
            gorvinium_add = more.gorvinium_add,
            out_goods = bought.rewards,
        };
        if (bought.ids.Length > 0) told.out_goods.Add(new() { type = "item", value = string.Join(',', bought.ids) });
        return told;
    }
}
