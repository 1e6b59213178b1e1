/// <summary>The program's command-line options.</summary>
internal sealed class Options
{
    public const string LogName = "game.log";

    public static string Help { get; } = $"""
        Gorvins [LINK]

          --data DIR     keep the game's files in this folder, {LogName} among them
          --server URL   play on this server; without it the game starts its own server
          --link LINK    a friend's invitation; copying it works, too
          --menu         add the game to the menu of a Linux desktop
          --help         show this help

        The game's files are in {DataFolder.PathForUser("Gorvins")}. To keep or move a player, copy the whole
        folder; without it the game begins anew. Errors are logged in its {LogName}.
        """;

    public Options(string[] args)
    {
        for (var i = 0; i < args.Length; i++)
        {
            switch (args[i])
            {
                case "--data":
                    Data = Value("a folder");
                    break;
                case "--server":
                    Server = Value("a server's address");
                    break;
                case "--link":
                    Link = Value("an invitation");
                    break;
                case "--menu":
                    WantsMenuEntry = true;
                    break;
                case "--help":
                    AsksForHelp = true;
                    break;
                case ['-', ..]:
                    Problem ??= $"There is no option {args[i]}.";
                    break;
                default:
                    Link = args[i];
                    break;
            }

            string Value(string what)
            {
                if (i + 1 < args.Length && args[i + 1] is not ("" or ['-', '-', ..]))
                    return args[++i];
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

    /// <summary>Why the options are invalid; null if they are valid.</summary>
    public string? Problem { get; private set; }
}
