namespace Game.Tests;

/// <summary>A data folder of the test's own, opened for settings, files and configuration, with all texts.</summary>
public sealed class GameFiles : IDisposable
{
    public GameFiles()
    {
        Path = Directory.CreateTempSubdirectory("game-").FullName;
        LocalStorageController.open(Path);
        AppSettings.Open(LocalStorageController.folder);
        CopyAll("locale");
    }

    public string Path { get; }

    /// <summary>Puts a configuration file in place, before the test first asks for its record.</summary>
    public void Write(string name, string json) => LocalStorageController.saveStringToFile(name + ".json", json);

    /// <summary>Puts the game's own configuration in place.</summary>
    public void WriteAll()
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
