namespace LocalServer;

/// <summary>
/// Ends a request: the game gets the code, and nothing the request has changed is kept. So check and pay in any order.
/// </summary>
/// <param name="value">What the game needs to go on, as JSON.</param>
internal sealed class Refused(Code code, string why = "", string? value = null) : Exception(why)
{
    public Code Code { get; } = code;

    public string? Value { get; } = value;
}

/// <summary>What the game does on each is in its table of error codes; for those it doesn't know, nothing.</summary>
internal enum Code
{
    NoSession = 101,
    NoSuchHero = 200,
    NoSuchRival = 201,
    WrongNick = 210,
    WrongClanName = 300,
    NoClanRights = 301,
    ClanFull = 302,
    LevelTooLow = 303,
    TooOften = 304,
    AlreadyInClan = 305,
    AlreadyInvited = 306,
    EnergyFull = 307,

    /// <summary>The request makes no sense for this player, as when another game of his was faster. His game then asks how things stand.</summary>
    Senseless = 400,

    /// <summary>The result of a fight was sealed with another key. The fight stays open, and can be reported again.</summary>
    Unreadable = 402,

    /// <summary>The server has failed, not the player.</summary>
    Broken = 500,

    /// <summary>There is no room on the disk for what the player did, so it isn't done.</summary>
    DiskFull = 507,

    NoTokens = 401,
    NoEnergy = 1001,
    NoCoins = 1002,
    NoParts = 1003,
    NoTalentPoints = 1004,
    InventoryFull = 1005,
    NoMoreGifts = 1006,
    NoCrystals = 1007,
    NoRuby = 1008,
}
