namespace LocalServer;

/// <summary>Energy that friends send each other, one gift per friend and day.</summary>
internal sealed class EnergyGifts
{
    private const int MaxDaysWaiting = 3;

    /// <summary>Day of <see cref="SentTo"/> and <see cref="Taken"/>.</summary>
    public int Day;

    /// <summary>Ids of the friends who were sent energy today.</summary>
    public List<int> SentTo = [];

    /// <summary>Gifts sent, which count towards the friends' chest.</summary>
    public int Chest;

    /// <summary>Oldest first.</summary>
    public List<EnergyGift> Received = [];

    private static IEnumerable<int> Slots => Enumerable.Range(1, AppSettings.social2.social2_energy_slots);

    public bool HasFreeSlot => Slots.Any(IsFree);

    /// <summary>Numbers of the slots with energy, joined by commas.</summary>
    public string Ready => SlotList(taken: false);

    /// <summary>Numbers of the slots emptied today, joined by commas.</summary>
    public string Taken => SlotList(taken: true);

    /// <summary>Starts a new day: friends can be sent energy again, and emptied slots are free for waiting gifts.</summary>
    public void StartDay(int day)
    {
        if (Day >= day)
            return;
        Day = day;
        SentTo.Clear();
        Received.RemoveAll(static gift => gift.IsTaken);
        AssignSlots();
    }

    public void Send(int friend)
    {
        if (SentTo.Contains(friend))
            throw new Refused(ErrorCode.InvalidRequest, $"player {friend} was sent energy today already");
        if (SentTo.Count >= AppSettings.social2.social2_energy_sent_limit)
            throw new Refused(ErrorCode.NoMoreGifts);
        SentTo.Add(friend);
        Chest++;
    }

    /// <summary>Adds a gift, which waits if no slot is free. It is dropped when gifts for several days wait already.</summary>
    public void Receive(int friend)
    {
        if (Received.Count >= MaxDaysWaiting * Slots.Count())
            return;
        Received.Add(new() { From = friend });
        AssignSlots();
    }

    public void Take(int slot)
    {
        if (Received.Find(gift => gift.Slot == slot && !gift.IsTaken) is not { } gift || slot == 0)
            throw new Refused(ErrorCode.InvalidRequest, $"there is no energy in slot {slot}");
        gift.IsTaken = true;
    }

    private bool IsFree(int slot) => !Received.Exists(gift => gift.Slot == slot);

    private void AssignSlots()
    {
        foreach (var gift in Received)
            if (gift.Slot == 0)
                gift.Slot = Slots.FirstOrDefault(IsFree);
    }

    private string SlotList(bool taken)
    {
        var gifts = Received.Where(gift => gift.Slot > 0 && gift.IsTaken == taken);
        return string.Join(',', gifts.Select(static gift => gift.Slot).Order());
    }
}

internal sealed class EnergyGift
{
    /// <summary>Id of the friend.</summary>
    public int From;

    /// <summary>From 1; 0 while the gift waits for a free slot.</summary>
    public int Slot;

    public bool IsTaken;
}
