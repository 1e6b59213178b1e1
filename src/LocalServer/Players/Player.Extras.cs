using System.Globalization;

namespace LocalServer;

/// <summary>What a player has beside his wallet and his bag.</summary>
internal sealed partial class Player
{
    public Claims Claims = new();
    public ScrollJewelryData Scrolls = new();

    /// <summary>What there is of the next talent point.</summary>
    public int TalentPieces;

    public List<Boost> Boosts = [];
    public ForeverBuffs ForeverBuffs = new();

    /// <summary>Full rerolls of items that cost nothing, by <see cref="Misc.getRerollKind"/>.</summary>
    public Dictionary<string, int> FreeRerolls = [];

    /// <summary>
    /// What else was bought to be used up, by the word that the game knows it by: "item_reroll", "gem_instant_create",
    /// "bossbat_reset", "bossbat_weakings", and "tour_rating:5" for five more cups at the end of a tour.
    /// </summary>
    public Dictionary<string, int> Tickets = [];

    /// <summary>When the premium ends or has ended; 0 for who never had one.</summary>
    public int PremiumEnd;

    /// <summary>In seconds. The game offers a trial to whoever's premium ended longer ago than there are games like this.</summary>
    public int PremiumSecondsLeft(int now) => PremiumEnd == 0 ? -20 * 365 * Days.Seconds : PremiumEnd - now;

    public void AddPremium(int days, int now) => PremiumEnd = Math.Max(PremiumEnd, now) + days * Days.Seconds;

    public void AddTalentPieces(int pieces)
    {
        var whole = Math.Max(1, AppSettings.global.tal_pcs_in_tal_pts);
        TalentPieces += pieces;
        Wallet.tal_pts += TalentPieces / whole;
        TalentPieces %= whole;
    }

    public void AddForeverBuff(string buff)
    {
        ForeverBuffs.SetValue(buff, ForeverBuffs.GetValue<int>(buff) + 1);
        Energy.Enlarged = ForeverBuffs.energy_baselim * AppSettings.foreverBuffs.energy_baselim.value;
    }

    public int TicketsLeft(string kind) => Tickets.GetValueOrDefault(kind);

    public void AddTickets(string kind, int count) => Tickets[kind] = TicketsLeft(kind) + count;

    /// <summary>Uses one up, if there is one.</summary>
    public bool TryUseTicket(string kind)
    {
        if (TicketsLeft(kind) <= 0)
            return false;
        Tickets[kind]--;
        return true;
    }

    /// <summary>Uses up one of each value of this kind, such as "tour_rating:5".</summary>
    /// <returns>The values.</returns>
    public List<string> UseAllTickets(string kind) =>
        [.. Tickets.Keys.Where(ticket => ticket.Split(':')[0] == kind).ToList().Where(TryUseTicket).Select(static ticket => ticket.Split(':')[1])];

    /// <summary>Raises "attack" or "health" for some days; the same boost lasts longer when it comes again.</summary>
    public void AddBoost(string stat, int percent, int days, int now)
    {
        Boosts.RemoveAll(boost => boost.End <= now);
        var boost = Boosts.Find(boost => boost.Stat == stat && boost.Percent == percent);
        if (boost == null)
            Boosts.Add(boost = new Boost { Stat = stat, Percent = percent, End = now });
        boost.End += days * Days.Seconds;
    }

    /// <summary>What is left of all that can be used up or runs out.</summary>
    public List<Store2Data> ToStoreData(int now) =>
    [
        .. from ticket in FreeRerolls.Select(static rerolls => (Key: "full_reroll:" + rerolls.Key, rerolls.Value)).Concat(Tickets.Select(static ticket => (ticket.Key, ticket.Value)))
           where ticket.Value > 0
           let words = ticket.Key.Split(':')
           select new Store2Data { keyword = words[0], value = words.Length > 1 ? words[1] : "", type = "count", var = ticket.Value },
        .. Boosts.Where(boost => boost.End > now).Select(boost => new Store2Data
        {
            keyword = boost.Stat,
            value = boost.Percent.ToString(CultureInfo.InvariantCulture),
            type = "expire",
            var = boost.End - now,
        }),
    ];
}

internal sealed class Boost
{
    public string Stat = "";
    public int Percent;
    public int End;
}
