using System.Globalization;

namespace Balance;

/// <summary>What he does in the shop.</summary>
internal partial class Gamer
{
    /// <summary>Seconds that a video takes.</summary>
    private const int Video = 15;

    /// <summary>The day on which who pays buys some ruby, and the pack that he takes.</summary>
    private const int PayDay = 10, RubyPack = 3;

    /// <summary>The level that an average clan's chest reaches.</summary>
    private const int ClanLevel = 3;

    private int chestRound;

    /// <summary>All the money that he has paid.</summary>
    public float Paid { get; private set; }

    /// <summary>What is free to all.</summary>
    private void TakeGifts()
    {
        if (own.PremiumEnd == 0 && AppSettings.global.premium_demo)
            Ask("shop2/premium_demo");
        if (own.Shop.DailyLeft(now) == 0)
            Ask("shop2/chest_buy", ("chest", "daily"));
        if (ChestRound.At(now).Number is var round && round > chestRound)
        {
            own.ClanChests.Add(new() { Round = chestRound, Level = ClanLevel });
            chestRound = round;
            Ask("clans/chest_collect");
        }
        if (own.Shop.VideoLeft(now) == 0)
            Watch("shop2/chest_buy", ("chest", "advert"));
        if (own.Shop.Videos >= AppSettings.shop.advert.count)
            Ask("shop2/chest_buy", ("chest", "advert"));
        if (Level >= AppSettings.permits.lvl_events && own.Wheel.VideoLeft(now) == 0)
            Watch("event_fortune_wheel/ads_tokens");
        if (QuestPaths.Video(own) is { state: 0 })
            Watch("quests/view_ads");
        Tidy();
    }

    /// <summary>Some more when it is used up: for videos, and for ruby if he pays and all goes well.</summary>
    private bool TakeEnergy()
    {
        var global = AppSettings.global;
        if (own.Energy.Send(now).ads_refill < global.energy_ads_refill_max)
            Watch("main/energy_refill_new", ("type", "ads"));
        else if (pays && Worst <= Patience && own.Wallet.ruby >= global.energy_mega_price_v203 + global.camp_speedup_tmc_price_v203)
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

    /// <summary>The smaller half of each offer of the first days, premium for the month, and some ruby once.</summary>
    private void PayMoney()
    {
        var shop = AppSettings.shop2;
        OfferCalendar.Due(own, now).ForEach(own.Receive);
        foreach (var offer in own.Offers.Where(offer => offer.Type == "fdo" && offer.IsOpen(now) && offer.Bought.Count == 0).ToList())
            Pay(offer.Contents!.Prices[0], "main/offer2_buy", ("off_type", offer.Type), ("off_id", offer.Id), ("off_price_idx", 0));
        if (own.PremiumLeft(now) <= 0)
            Pay(shop.shop2_premium_2[1], "shop2/premium_buy", ("key", 2));
        if (Day == PayDay)
            Pay(shop.shop2_ruby.Find(pack => pack.key == RubyPack)!.price, "shop2/ruby_buy", ("key", RubyPack));
    }

    private void Pay(string price, string path, params (string Name, object Value)[] form)
    {
        Ask(path, form);
        Paid += float.Parse(price, CultureInfo.InvariantCulture);
    }
}
