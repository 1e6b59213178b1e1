namespace LocalServer;

/// <summary>A friend who is a computer player. He may send energy once a day, while he is awake.</summary>
internal sealed class ComputerFriend
{
    /// <summary>Days for which the friend sends energy each day after he was given some.</summary>
    private const int GratefulDays = 2;

    public int Id;

    /// <summary>The last day on which the friend has sent energy, or decided not to.</summary>
    public int Day;

    /// <summary>The last day on which the player has sent energy to the friend.</summary>
    public int Given;

    /// <summary>
    /// True if the friend sends energy on this day: always for <see cref="GratefulDays"/>, otherwise every other day.
    /// </summary>
    public bool IsGenerous(int day) => day - Given <= GratefulDays || (Id + day) % 2 == 0;

    /// <summary>Time on this day at which the friend sends energy: a random one while he is awake.</summary>
    public int GiftTime(int day)
    {
        var random = new Random(Id * 31 + day);
        var firstHour = random.Next(24);
        var second = random.Next(3600);
        var times = Enumerable.Range(firstHour, 24).Select(hour => day * Days.Seconds + hour % 24 * 3600 + second);
        return times.FirstOrDefault(at => Personality.IsAwake(Id, at));
    }
}
