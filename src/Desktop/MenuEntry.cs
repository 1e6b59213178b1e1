using Engine;
using Engine.Art;

/// <summary>Puts the game into the menu of a Linux desktop. Elsewhere the program has a name and an icon of its own.</summary>
internal static class MenuEntry
{
    private const int IconSide = 256;

    private static IEnumerable<string> Command => Environment.ProcessPath is { } program && Path.GetFileName(program) != "dotnet"
        ? [program]
        : ["dotnet", Path.Combine(AppContext.BaseDirectory, "Gorvins.dll")];

    /// <returns>The file that was written.</returns>
    public static string Write(string title)
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        var icon = Path.Combine(home, "icons", title + ".png");
        Directory.CreateDirectory(Path.GetDirectoryName(icon)!);
        File.WriteAllBytes(icon, Assets.Sprite("sprites/Avatars/gorvin")!.ToPng(IconSide));

        // The name of the file is that of the window's class: so both get one icon.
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

    /// <summary>As menus read a command: quoted twice, and a percent sign stands for itself only as a pair.</summary>
    private static string Quote(string path)
    {
        var quoted = path.Replace("\\", "\\\\\\\\").Replace("\"", "\\\\\"").Replace("`", "\\\\`").Replace("$", "\\\\$").Replace("%", "%%");
        return $"\"{quoted}\"";
    }
}
