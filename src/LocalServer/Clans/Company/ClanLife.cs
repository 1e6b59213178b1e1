namespace LocalServer;

/// <summary>What the players of the computer in a clan remember, and what they are about to do. It is a record beside the clan's.</summary>
internal sealed class ClanLife
{
    /// <summary>When something happens by itself next.</summary>
    public int Next;

    /// <summary>The day on which they have trained last.</summary>
    public int Trained;

    /// <summary>The last message that they have read.</summary>
    public int Read;

    /// <summary>What they will do soon, as answers take a moment.</summary>
    public List<Deed> Deeds = [];

    /// <summary>When each line was said last, so that nobody repeats one soon.</summary>
    public Dictionary<string, int> Said = [];

    /// <summary>What they know of each player.</summary>
    public List<Feats> Players = [];

    /// <summary>Who has lost to which boss, each as "boss member".</summary>
    public List<string> Lost = [];

    /// <summary>The last round in which they have said that the chest is nearly full.</summary>
    public int ChestRound;

    /// <summary>Gifts of energy that they have thanked for, each as "message giver".</summary>
    public List<string> Thanked = [];
}

/// <summary>Something that a player of the computer is about to do.</summary>
internal sealed class Deed
{
    public int At;

    /// <summary>0 for whoever is there.</summary>
    public int Who;

    /// <summary>"say" with a kind of line, "line" with a certain one, "give", "admit", "accept", "arrive".</summary>
    public string What = "say";

    public string Line = "";

    /// <summary>What goes into the line.</summary>
    public string[] With = [];

    /// <summary>The message that it is about.</summary>
    public int Message;
}

/// <summary>How far a player had come when his clan last took notice.</summary>
internal sealed class Feats
{
    public int Id;
    public int Level;
    public int League;

    /// <summary>The highest boss that he has beaten.</summary>
    public int Boss;

    public bool HasLegendary;

    /// <summary>When he was last seen, to the hour.</summary>
    public int Seen;

    /// <summary>Since when he is a member.</summary>
    public int Since;
}
