namespace Rules.Tests;

/// <summary>Loads a copy of the game's configuration, since <see cref="AppSettings"/> deletes damaged files.</summary>
public abstract class ConfiguredTest : IDisposable
{
    private readonly DirectoryInfo files = Directory.CreateTempSubdirectory("rules");

    protected ConfiguredTest()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "static"), "*.json"))
            File.Copy(file, Path.Combine(files.FullName, Path.GetFileName(file)));
        AppSettings.Open(new DataFolder(files.FullName));
    }

    public void Dispose()
    {
        files.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }
}
