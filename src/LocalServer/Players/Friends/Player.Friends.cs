namespace LocalServer;

/// <summary>Friends stay friends when a player starts anew, and what they have brought isn't given again.</summary>
internal sealed partial class Player
{
    /// <summary>The player by whose invitation this one has come; 0 without one.</summary>
    public int InvitedBy;

    /// <summary>Those who have come by this player's invitation.</summary>
    public List<int> Invited = [];

    /// <summary>What he gets for having come by an invitation, until he takes it: "type:value" joined by ";".</summary>
    public string JoinAward = "";

    public EnergyGifts Gifts = new();

    /// <summary>His friends among the players of the computer.</summary>
    public List<ComputerFriend> Companions = [];

    /// <summary>The day until which they have trained to keep up with him.</summary>
    public int CompanionsTrained;

    /// <summary>When he finds the next of them; 0 before he is looked after.</summary>
    public int NextCompanion;

    public IEnumerable<int> Friends => [.. InvitedBy != 0 ? [InvitedBy] : Array.Empty<int>(), .. Invited, .. Companions.Select(static friend => friend.Id)];

    /// <summary>Whether a prize waits for those whom he has invited.</summary>
    public bool HasInvitationAward => Enumerable.Range(1, Math.Min(Invited.Count, AppSettings.social2.social2_invitations_awards.Count))
        .Any(prize => !Claims.IsTaken("invitations", $"{prize}"));

    public void CopyFriends(Player before)
    {
        (InvitedBy, Invited, JoinAward, Gifts) = (before.InvitedBy, before.Invited, before.JoinAward, before.Gifts);
        (Companions, NextCompanion) = (before.Companions, before.NextCompanion);
        Claims.Taken["invitations"] = before.Claims.KeysOf("invitations");
    }

    /// <summary>
    /// Lets each day begin and the friends of the computer's send their gifts, in the order of time: so whenever it is worked
    /// out, a gift lies in the same slot. Who was away for long finds those of the last days.
    /// </summary>
    public void UpdateGifts(int now)
    {
        var today = Days.Of(now);
        for (var day = Math.Max(Gifts.Day, today - 1); day <= today; day++)
        {
            Gifts.StartDay(day);
            foreach (var friend in Companions.Where(friend => friend.Day < day && friend.GiftTime(day) <= now).OrderBy(friend => friend.GiftTime(day)))
            {
                friend.Day = day;
                if (friend.IsGenerous(day) && Gifts.HasFreeSlot)
                    Gifts.Receive(friend.Id);
            }
        }
    }
}
