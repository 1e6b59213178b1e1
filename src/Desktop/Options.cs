/// <summary>What the game was started with.</summary>
internal sealed class Options
{
    public const string Help = """
        Gorvins

          --data DIR     keep the game's files in this folder
          --server URL   play on this server; without it the game brings its own
        """;

    public string? Data { get; private set; }

    public string? Server { get; private set; }

    /// <summary>None if there is something among them that the game doesn't know.</summary>
    public static Options? Read(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i += 2)
        {
            if (i + 1 == args.Length) return null;
            switch (args[i])
            {
                case "--data": options.Data = args[i + 1]; break;
                case "--server": options.Server = args[i + 1]; break;
                default: return null;
            }
        }
        return options;
    }
}
