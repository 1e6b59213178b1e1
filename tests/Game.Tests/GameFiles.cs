using System.Globalization;

namespace Game.Tests;

/// <summary>
/// A data folder of the test's own, opened for settings, files and configuration, with all texts. It stands for a first
/// start on an English device: nothing is left of what the test before has done.
/// </summary>
public sealed class GameFiles : IDisposable
{
    private static readonly Action[] clearBuses =
    [
        .. typeof(MainData).Assembly.GetTypes().Where(static type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false })
            .Select(static record => typeof(EventHolder<>).MakeGenericType(record).GetMethod("Clear")!.CreateDelegate<Action>()),
    ];

    public GameFiles()
    {
        CultureInfo.CurrentUICulture = new CultureInfo("en");
        Path = Directory.CreateTempSubdirectory("game-").FullName;
        LocalStorageController.open(Path);
        AppSettings.Open(LocalStorageController.folder);
        CopyAll("locale");

        MainController.fistOpenPopup = PopupType.NONE;
        AssetBundlesController.isUseBandles = false;
        MiscChance.Random = new Random(1);
        foreach (var clear in clearBuses) clear();
        DontDestroyMono.DestroyAll();
        // The words for times stay when the texts go.
        JsonLocalization.Instance.Language = "English";
        DontDestroyMono.DestroyAll();
    }

    public string Path { get; }

    /// <summary>Puts a configuration file in place, before the test first asks for its record.</summary>
    public void Write(string name, string json) => LocalStorageController.saveStringToFile(name + ".json", json);

    /// <summary>Puts the game's own configuration in place.</summary>
    public void CopyConfiguration()
    {
        CopyAll("static");
        AppSettings.Open(LocalStorageController.folder);
    }

    private void CopyAll(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(System.IO.Path.Combine(AppContext.BaseDirectory, "content", folder), "*.json"))
            File.Copy(file, System.IO.Path.Combine(Path, System.IO.Path.GetFileName(file)), overwrite: true);
    }

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
