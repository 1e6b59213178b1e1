using Game.Core;

namespace Game.Tests;

/// <summary>A data folder of the test's own, opened for settings, files and configuration, with the English texts.</summary>
public sealed class GameFiles : IDisposable
{
    public GameFiles()
    {
        Path = Directory.CreateTempSubdirectory("game-").FullName;
        LocalStorageController.open(Path);
        AppSettings.Open(LocalStorageController.folder);
        File.Copy(System.IO.Path.Combine(AppContext.BaseDirectory, "content", "locale", "English.json"), System.IO.Path.Combine(Path, "English.json"));
    }

    public string Path { get; }

    /// <summary>Puts a configuration file in place, before the test first asks for its record.</summary>
    public void Write(string name, string json) => LocalStorageController.saveStringToFile(name + ".json", json);

    /// <summary>Puts the game's own configuration in place.</summary>
    public void WriteAll()
    {
        foreach (var file in Directory.EnumerateFiles(System.IO.Path.Combine(AppContext.BaseDirectory, "content", "static"), "*.json"))
            File.Copy(file, System.IO.Path.Combine(Path, System.IO.Path.GetFileName(file)), overwrite: true);
        AppSettings.Open(LocalStorageController.folder);
    }

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
