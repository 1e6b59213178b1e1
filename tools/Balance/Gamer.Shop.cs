namespace Balance;

/// <summary>What he does in the shop.</summary>
internal partial class Gamer
{
    /// <summary>Seconds that a video takes.</summary>
    private const int Video = 15;

    /// <summary>The hero level at which the guide shows a newcomer the free chest.</summary>
    private const int GiftsLevel = 3;

    /// <summary>What is free to all.</summary>
    private void TakeGifts()
    {
        if (Level < GiftsLevel)
            return;
        if (own.PremiumEnd == 0 && AppSettings.global.premium_demo)
            Ask("shop2/premium_demo");
        if (own.Shop.SecondsToDailyChest(now) == 0)
            Ask("shop2/chest_buy", ("chest", "daily"));
        if (own.Clan != 0)
            Ask("clans/chest_collect");
        if (own.Shop.SecondsToVideo(now) == 0)
            Watch("shop2/chest_buy", ("chest", "advert"));
        if (own.Shop.Videos >= AppSettings.shop.advert.count)
            Ask("shop2/chest_buy", ("chest", "advert"));
        if (Level >= AppSettings.permits.lvl_events && own.Wheel.SecondsToVideo(now) == 0)
            Watch("event_fortune_wheel/ads_tokens");
        if (QuestPaths.FindVideoQuest(own) is { state: 0 })
            Watch("quests/view_ads");
        Tidy();
    }

    /// <summary>Some more when it is used up: for videos, and for ruby if he takes all of it and all goes well.</summary>
    private bool TakeEnergy()
    {
        var global = AppSettings.global;
        if (own.Energy.ToData(now).ads_refill < global.energy_ads_refill_max)
            Watch("main/energy_refill_new", ("type", "ads"));
        else if (takes && Worst <= Patience && own.Wallet.ruby >= global.energy_mega_price_v203 + global.camp_speedup_tmc_price_v203)
            Ask("main/energy_refill_new", ("type", "mega"));
        else
            return false;
        return true;
    }

    private void Watch(string path, params (string Name, object Value)[] form)
    {
        Ask(path, form);
        Seconds += Video;
    }

    /// <summary>All that costs nothing here and would cost money elsewhere, as soon as it is there.</summary>
    private void TakeAll()
    {
        if (own.PremiumSecondsLeft(now) <= 0)
            Ask("shop2/premium_buy", ("key", 1));
        foreach (var pack in AppSettings.shop2.shop2_ruby.Where(pack => own.Shop.IsRubyAvailable(pack, now)))
            Ask("shop2/ruby_buy", ("key", pack.key));
        Ask("main/low_resources", ("resources", "coins,ruby,energy"));
        OfferCalendar.CreateDueOffers(own, now).ForEach(own.AddOffer);
        foreach (var offer in own.Offers.ToList())
            for (var place = 0; offer.ToData(own, now) != null; place++)
                if (!offer.Bought.Contains(place))
                {
                    Tidy();
                    Ask("main/offer2_buy", ("off_type", offer.Type), ("off_id", offer.Id), ("off_price_idx", place));
                }
    }
}
