namespace LocalServer;

/// <summary>The hero's powers, which the protocol and the configuration call amplifications.</summary>
internal sealed partial class Player
{
    /// <summary>"id:level" joined by commas.</summary>
    public string Amplifications = "";

    /// <summary>Ids of the new powers that the player can choose from until <see cref="PowersEnd"/>.</summary>
    public List<int> OfferedPowers = [];

    public int PowersEnd;

    /// <summary>Seconds for which an offer of new powers stands.</summary>
    public static int PowerOfferSeconds => AppSettings.amps.rnd_days * Days.Seconds;

    public UsefulRewards UsefulRewards => new(Amplifications, Talents);

    public int PowerCount => Powers.Count();

    private IEnumerable<(int Id, int Level)> Powers =>
        from entry in Amplifications.Split(',', StringSplitOptions.RemoveEmptyEntries)
        let power = Misc.AmpLevel(entry)
        where power != null
        select power.Value;

    /// <summary>-1 without this power.</summary>
    public int PowerLevel(int id) => Powers.FirstOrDefault(power => power.Id == id, (Id: id, Level: -1)).Level;

    public void SetPower(int id, int level)
    {
        var powers = Powers.ToList();
        var index = powers.FindIndex(power => power.Id == id);
        if (index < 0)
            powers.Add((id, level));
        else
            powers[index] = (id, level);
        Amplifications = string.Join(',', powers.Select(static power => $"{power.Id}:{power.Level}"));
        OfferedPowers.Remove(id);
    }
}
