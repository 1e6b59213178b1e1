namespace LocalServer;

internal sealed partial class Player
{
    /// <summary>The last offer of each kind that was made to the player, open or over.</summary>
    public List<PlayerOffer> Offers = [];

    /// <summary>Makes him an offer, in the place of an earlier one of its kind.</summary>
    public void AddOffer(PlayerOffer offer)
    {
        Offers.RemoveAll(old => (old.Type, old.Id) == (offer.Type, offer.Id));
        Offers.Add(offer);
    }

    /// <summary>Something has happened for which there may be an offer, such as "low_coins".</summary>
    public void TriggerOffer(string trigger, int now)
    {
        if (OfferCalendar.CreateForTrigger(this, trigger, now) is { } offer)
            AddOffer(offer);
    }
}

/// <summary>An offer, as it stands for the player to whom it was made.</summary>
internal sealed class PlayerOffer
{
    /// <summary>The file that describes it, as the game names it: "fdo", "trigger", "single_offer", "multi_offer", "special_offer" or "older".</summary>
    public string Type = "";

    public int Id;
    public int Begun;

    /// <summary>When it ends; <see cref="UntilAnswered"/> for one that is shown once and waits for an answer.</summary>
    public int End;

    /// <summary>The prices that he has taken, by their places.</summary>
    public List<int> Bought = [];

    /// <summary>He has taken or refused all of it.</summary>
    public bool IsSettled;

    /// <summary>What was made or chosen for him.</summary>
    public Offer2BufferData Buffer = new();

    public const int UntilAnswered = -1;

    /// <summary>Null when the configuration doesn't know it any more.</summary>
    public OfferContents? Contents => OfferContents.Find(Type, Id, Buffer.level);

    public bool IsOpen(int now) => !IsSettled && (End == UntilAnswered || End > now);

    public void Close(int now) => (IsSettled, End) = (true, End == UntilAnswered ? now : End);

    /// <summary>Once the computer's clock has been put back, it begins now.</summary>
    public void ClampTimes(int now)
    {
        if (Begun <= now)
            return;
        End -= End == UntilAnswered ? 0 : Begun - now;
        Begun = now;
    }

    /// <summary>The offer for the game; null when the player can't take it, as he has no such thing any more.</summary>
    public Offer2Data? ToData(Player player, int now)
    {
        if (!IsOpen(now) || Contents is not { } contents || UpdateBuffer(player) is not { } buffer)
            return null;
        return new()
        {
            off_type = Type,
            off_id = Id,
            exp_time = End,
            time_left = End == UntilAnswered ? 0 : End - now,
            buy_arr = string.Join(';', contents.Prices.Select((_, place) => Bought.Contains(place) ? "1" : "")),
            buffer = Json.Write(buffer),
        };
    }

    /// <summary>The player's own things as they are now.</summary>
    private Offer2BufferData? UpdateBuffer(Player player)
    {
        var items = Buffer.items.ConvertAll(item => item.id == 0 ? item : player.Items.Find(own => own.id == item.id));
        var gems = Buffer.gems.ConvertAll(gem => player.Gems.Find(own => own.id == gem.id));
        return items.Contains(null) || gems.Contains(null) ? null : new()
        {
            level = Buffer.level,
            amp_id = Buffer.amp_id,
            items = items!,
            gems = gems!,
            skills_rnd = Buffer.skills_rnd,
            rune_key = Buffer.rune_key,
            pet_key = Buffer.pet_key,
        };
    }
}
