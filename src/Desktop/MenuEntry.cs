using Engine.Art;

/// <summary>Adds the game to the menu of a Linux desktop. On other systems the program itself has a name and an icon.</summary>
internal static class MenuEntry
{
    private const int IconSide = 256;

    private static string[] Command =>
        Environment.ProcessPath is { } program && Path.GetFileName(program) != "dotnet"
            ? [program]
            : ["dotnet", Path.Combine(AppContext.BaseDirectory, "Gorvins.dll")];

    /// <returns>Path of the menu entry.</returns>
    public static string Write(string title)
    {
        const Environment.SpecialFolder userData = Environment.SpecialFolder.LocalApplicationData;
        var home = Environment.GetFolderPath(userData, Environment.SpecialFolderOption.Create);
        var icon = Path.Combine(home, "icons", title + ".png");
        Directory.CreateDirectory(Path.GetDirectoryName(icon)!);
        File.WriteAllBytes(icon, Assets.Sprite("sprites/Avatars/gorvin")!.ToPng(IconSide));

        // The file is named like the window's class, so that the desktop shows the same icon for both.
        var entry = Path.Combine(home, "applications", title + ".desktop");
        Directory.CreateDirectory(Path.GetDirectoryName(entry)!);
        File.WriteAllText(entry, $"""
            [Desktop Entry]
            Type=Application
            Name={title}
            Exec={string.Join(' ', Command.Select(Quote))}
            Icon={icon}
            Categories=Game;RolePlaying;

            """);
        return entry;
    }

    /// <summary>Quotes a path by the rules for menu entries: it is unescaped twice, and "%%" means a percent sign.</summary>
    private static string Quote(string path)
    {
        var quoted = path
            .Replace("\\", "\\\\\\\\")
            .Replace("\"", "\\\\\"")
            .Replace("`", "\\\\`")
            .Replace("$", "\\\\$")
            .Replace("%", "%%");
        return $"\"{quoted}\"";
    }
}
