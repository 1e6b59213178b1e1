/// <summary>What the game was started with.</summary>
internal sealed class Options
{
    public const string LogName = "game.log";

    public static string Help { get; } = $"""
        Gorvins [LINK]

          --data DIR     keep the game's files in this folder, {LogName} among them
          --server URL   play on this server; without it the game brings its own
          --link LINK    a friend's invitation; copying it is as good
          --menu         put the game into the menu of a Linux desktop
          --help         tell this

        The game's files lie in {DataFolder.PathForUser("Gorvins")}. To keep or move a player, copy the whole
        folder; without it the game begins anew. What went wrong stands in its {LogName}.
        """;

    public Options(string[] args)
    {
        for (var i = 0; i < args.Length; i++)
        {
            switch (args[i])
            {
                case "--data": Data = Value("a folder"); break;
                case "--server": Server = Value("a server's address"); break;
                case "--link": Link = Value("an invitation"); break;
                case "--menu": WantsMenuEntry = true; break;
                case "--help": AsksForHelp = true; break;
                case ['-', ..]: Problem ??= $"There is no option {args[i]}."; break;
                default: Link = args[i]; break;
            }

            string Value(string what)
            {
                if (i + 1 < args.Length && args[i + 1] is not ("" or ['-', '-', ..])) return args[++i];
                Problem ??= $"{args[i]} needs {what}.";
                return args.ElementAtOrDefault(++i) ?? "";
            }
        }
    }

    public string? Data { get; }

    public string? Server { get; }

    public string Link { get; } = "";

    public bool AsksForHelp { get; }

    public bool WantsMenuEntry { get; }

    /// <summary>What the game can't be started with.</summary>
    public string? Problem { get; private set; }
}
