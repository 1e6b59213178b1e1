namespace LocalServer;

/// <summary>What each day brings anew.</summary>
internal sealed partial class Player
{
    public DailyBonus Bonus = new();
    public DailyQuests Quests = new();
    public FortuneWheel Wheel = new();
    public Visits Visits = new();
    public DailyDeeds Deeds = new();

    public void SpendEnergy(int amount, int now)
    {
        Energy.Spend(amount, now);
        Count("energy", amount);
    }

    /// <summary>
    /// A new day has begun. It is worked out at every request and kept with the player's next change, so that looking at it
    /// keeps nothing.
    /// </summary>
    public void Renew(int now)
    {
        if (Quests.Day < Days.Of(now))
            Quests.Begin(Id, Level, Days.Of(now));
        Deeds.Begin(Level, Days.Of(now));
        Visits.Count(now);
        Wheel.Puzzle.Follow(this, now);
        RenewGifts(now);
        RenewSeason(now);
    }

    /// <summary>Once the computer's clock has been put back, time goes on from now, not only when it is that late again.</summary>
    public void Follow(int now)
    {
        Energy.Follow(now);
        Mine.Follow(now);
        Craft.Follow(now);
        Melting.Follow(now);
        GemJob.Follow(now);
        Bosses.End = Math.Min(Bosses.End, now + BossLadder.Period);
        Campaign.ChargedAt = Math.Min(Campaign.ChargedAt, now + CampaignProgress.ChargeTime);
        PowersEnd = Math.Min(PowersEnd, now + OfferTime);
        var today = Days.Of(now);
        Bonus.Day = Math.Min(Bonus.Day, today);
        Quests.Day = Math.Min(Quests.Day, today);
        Deeds.Follow(today);
        Gifts.Day = Math.Min(Gifts.Day, today);
        Companions.ForEach(friend => friend.Day = Math.Min(friend.Day, today));
        Wheel.FreeDay = Math.Min(Wheel.FreeDay, today);
        Wheel.NextVideo = Math.Min(Wheel.NextVideo, now + AppSettings.eventWheel.evt_ads_time);
        Wheel.Puzzle.Event = Math.Min(Wheel.Puzzle.Event, PuzzleAward.EventOf(now));
        Visits.Last = Math.Min(Visits.Last, now);
        NextClanEnergy = Math.Min(NextClanEnergy, now + ClanEnergyPause);
        Shop.Follow(now);
        Season.Number = Math.Min(Season.Number, Seasons.Of(now));
        Offers.ForEach(offer => offer.Follow(now));
    }
}
