using Engine;

namespace Bench;

/// <summary>The main screen without input.</summary>
internal static class MainScreen
{
    private const int Frames = 300;

    /// <param name="data">The folder with the game's files. Gets a copy of the configuration.</param>
    public static void Measure(string data)
    {
        Open(data);
        Canvas.ReportFrames("main screen", Frames);
    }

    private static void Open(string data)
    {
        GameLoop.Reset();
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Content.Folder, "static")))
            File.Copy(file, Path.Combine(data, Path.GetFileName(file)));
        AppSettings.Open(LocalStorageController.folder);

        AppData.profileData = new()
        {
            profile = { nick = "Brakka", skin = "gorvin", level = 12, expa = 1160 },
            player_params =
            {
                slots = new()
                {
                    weapon = ["weapon_kitchen"],
                    helmet = ["helmet_kitchen"],
                    chest = ["chest_kitchen"],
                    boots = ["boots_kitchen"],
                },
            },
        };

        var scene = Layouts.Read("Scene", "<ScreenLayers />")!.Create(Scenes.Current);
        var screen = Layouts.Find("Main/Main")!.Create<Popup>(scene.Child("UICanvas"));
        PopupManager.Instance.OpenFromScena(PopupType.MAIN, screen);
    }
}
