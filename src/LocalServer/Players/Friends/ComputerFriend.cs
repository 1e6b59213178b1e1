namespace LocalServer;

/// <summary>A friend among the players of the computer. He sends energy when he is awake, and remembers who gives him some.</summary>
internal sealed class ComputerFriend
{
    /// <summary>For so many days he returns what he was given.</summary>
    private const int GratefulDays = 2;

    public int Id;

    /// <summary>The last day on which he has thought of the player.</summary>
    public int Day;

    /// <summary>The day on which the player has last sent him energy.</summary>
    public int Given;

    /// <summary>Who gets nothing still sends something every other day.</summary>
    public bool IsGenerous(int day) => day - Given <= GratefulDays || (Id + day) % 2 == 0;

    /// <summary>When he thinks of the player on a day.</summary>
    public int GiftTime(int day)
    {
        var random = new Random(Id * 31 + day);
        var (hour, second) = (random.Next(24), random.Next(3600));
        return Enumerable.Range(hour, 24).Select(hour => day * Days.Seconds + hour % 24 * 3600 + second).FirstOrDefault(at => Character.IsAwake(Id, at));
    }
}
