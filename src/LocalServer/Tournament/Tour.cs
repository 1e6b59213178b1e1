namespace LocalServer;

/// <summary>
/// A group that fights for places for some hours. Everybody can beat each of the others once. What players of the computer
/// have won so far follows from the time.
/// </summary>
internal sealed class Tour
{
    /// <summary>As often a player of the computer looks in and may fight.</summary>
    private const int Looks = 32;

    /// <summary>How much strength tells: who is a tenth stronger than the others wins two of three fights.</summary>
    private const int Edge = 7;

    /// <summary>Of its record: see <see cref="Player.Tour"/>.</summary>
    public string Name = "";

    public int Begin;
    public int End;

    /// <summary>Of who began it; the group is made around him.</summary>
    public float Strength;

    /// <summary>His league: in higher ones everybody fights more.</summary>
    public int League = 1;

    public List<TourMember> Members = [];

    /// <summary>The season that it belongs to: none lasts longer than that.</summary>
    public int Season => Seasons.Of(End - 1);

    public int Left(int now) => Math.Max(0, End - now);

    public TourMember? Find(int id) => Members.Find(member => member.Id == id);

    /// <summary>
    /// Best first. Of two with as many wins a player is before the computer's, but who has won nothing is last.
    /// </summary>
    public List<TourMember> Ranking(int now) =>
    [
        .. from member in Members
           let wins = WinsOf(member, now)
           orderby wins descending, wins > 0 ? member.Id : -member.Id descending
           select member,
    ];

    public int WinsOf(TourMember member, int now) => ComputerPlayers.IsComputer(member.Id) ? Play(member, now) : member.Beaten.Count;

    /// <summary>Whether one member may attack another now.</summary>
    public bool CanFight(int id, int other, int now) => Left(now) > 0 && IsUnbeaten(id, other);

    /// <summary>Whether a victory of one member over another would count.</summary>
    public bool IsUnbeaten(int id, int other) => id != other && Find(other) != null && Find(id)?.Beaten.Contains(other) == false;

    /// <summary>Once the computer's clock has been put back, a tour lasts no longer than it does anyway. See <see cref="Player.ClampTimes"/>.</summary>
    public void Follow(int now)
    {
        if (Begin > now && Seasons.HaveBegun(now))
            (Begin, End) = (now, now + End - Begin);
    }

    /// <summary>He fights when he is awake, as often as he likes to, and wins by his strength.</summary>
    private int Play(TourMember member, int now)
    {
        var (random, wins) = (new Random(Begin ^ member.Id), 0);
        var (odds, zeal) = (MathF.Pow(member.Strength / Strength, Edge), ZealOf(member.Id) * (1 + League / 20f));
        for (var look = 1; look <= Looks && wins < Members.Count - 1; look++)
        {
            var time = Begin + (int)((long)(End - Begin) * look / Looks);
            var (wants, luck) = (random.NextSingle() < zeal, random.NextSingle());
            if (time <= now && wants && Character.IsAwake(member.Id, time) && luck < odds / (1 + odds))
                wins++;
        }
        return wins;
    }

    /// <summary>Always his own: some come for a single fight, others hardly let go.</summary>
    private static float ZealOf(int id) => 0.05f + 0.4f * MathF.Pow(new Random(id).NextSingle(), 1.5f);
}

internal sealed class TourMember
{
    public int Id;

    /// <summary>See <see cref="Sparring"/>.</summary>
    public float Strength;

    /// <summary>Whom a player has beaten.</summary>
    public List<int> Beaten = [];
}
