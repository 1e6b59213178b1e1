namespace LocalServer;

/// <summary>There are no clans on this server yet, so nobody has the right to do anything in one.</summary>
internal static class ClanPaths
{
    public static readonly PathTable Table = new()
    {
        { "clans/invite", Refuse },
        { "clans/user_priv", Refuse },
        { "clans/req_act", Refuse },
    };

    private static object? Refuse(Request request) => throw new Refused(Code.NoClanRights);
}
