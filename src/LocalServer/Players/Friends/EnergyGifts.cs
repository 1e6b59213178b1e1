namespace LocalServer;

/// <summary>The energy that friends send each other: each gets one gift a day.</summary>
internal sealed class EnergyGifts
{
    private const int MaxDaysWaiting = 3;

    /// <summary>The day of what has been sent and taken.</summary>
    public int Day;

    public List<int> SentTo = [];

    /// <summary>Gifts towards the friends' chest.</summary>
    public int Chest;

    /// <summary>In the order in which they have come.</summary>
    public List<EnergyGift> Received = [];

    private static IEnumerable<int> Slots => Enumerable.Range(1, AppSettings.social2.social2_energy_slots);

    public bool HasFreeSlot => Slots.Any(IsFree);

    /// <summary>The slots with energy in them, as the game reads such lists.</summary>
    public string Ready => SlotList(taken: false);

    /// <summary>Those that were emptied today.</summary>
    public string Taken => SlotList(taken: true);

    /// <summary>What waits keeps its slot; those that were emptied can be filled again.</summary>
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
            throw new Refused(Code.Senseless, $"{friend} has got today's energy");
        if (SentTo.Count >= AppSettings.social2.social2_energy_sent_limit)
            throw new Refused(Code.NoMoreGifts);
        SentTo.Add(friend);
        Chest++;
    }

    /// <summary>A gift that finds no free slot waits for one, if it isn't too many already for the next days.</summary>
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
            throw new Refused(Code.Senseless, $"there is no energy in slot {slot}");
        gift.IsTaken = true;
    }

    private bool IsFree(int slot) => !Received.Exists(gift => gift.Slot == slot);

    private void AssignSlots()
    {
        foreach (var gift in Received)
            if (gift.Slot == 0)
                gift.Slot = Slots.FirstOrDefault(IsFree);
    }

    private string SlotList(bool taken) => string.Join(',', Received.Where(gift => gift.Slot > 0 && gift.IsTaken == taken).Select(static gift => gift.Slot).Order());
}

internal sealed class EnergyGift
{
    public int From;

    /// <summary>Where it lies; 0 while all are in use.</summary>
    public int Slot;

    public bool IsTaken;
}
