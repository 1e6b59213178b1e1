/// <summary>What the game was started with.</summary>
internal sealed class Options
{
    public const string Help = """
        Gorvins [LINK]

          --data DIR     keep the game's files in this folder
          --server URL   play on this server; without it the game brings its own
          --link LINK    a friend's invitation; copying it is as good
        """;

    public string? Data { get; private set; }

    public string? Server { get; private set; }

    public string Link { get; private set; } = "";

    /// <summary>None if there is something among them that the game doesn't know.</summary>
    public static Options? Read(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            if (!args[i].StartsWith('-'))
            {
                options.Link = args[i];
                continue;
            }
            if (i + 1 == args.Length) return null;
            switch (args[i++])
            {
                case "--data": options.Data = args[i]; break;
                case "--server": options.Server = args[i]; break;
                case "--link": options.Link = args[i]; break;
                default: return null;
            }
        }
        return options;
    }
}
