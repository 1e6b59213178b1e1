namespace LocalServer;

/// <summary>What has been said and has happened in a clan, oldest first. It is a record beside the clan's, as it is long.</summary>
internal sealed class ClanChat
{
    public const int Longest = 500;

    public List<ClanMessage> Messages = [];
}

internal sealed class ClanMessage
{
    /// <summary>Grows from message to message, and from clan to clan: a game remembers the last one it has seen.</summary>
    public int Id;

    /// <summary>See <see cref="ClanMessageData.type"/>.</summary>
    public string Type = "msg";

    public int Player;

    /// <summary>The nick when it was written: he may have left since.</summary>
    public string Nick = "";

    /// <summary>Whom it is about, 0 for nobody.</summary>
    public int About;

    public string AboutNick = "";

    /// <summary>As the player has written it, or what belongs to the type.</summary>
    public string Text = "";

    /// <summary>Of a player of the computer: the name of his line and what goes into it. Each reads it in his own language.</summary>
    public string[] Line = [];

    public int Time;

    /// <summary>Who has given to a request for energy.</summary>
    public List<int> Givers = [];
}
