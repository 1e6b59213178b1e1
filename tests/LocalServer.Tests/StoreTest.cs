namespace LocalServer.Tests;

/// <summary>Base class for tests of saved records, without a server.</summary>
public abstract class StoreTest : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("players");

    private protected StoreTest()
    {
        AppSettings.Open(new DataFolder(Path.Combine(AppContext.BaseDirectory, "content", "static")));
        Store = new Store(new DataFolder(folder.FullName));
    }

    private protected Store Store { get; private set; }

    public void Dispose()
    {
        Store.Dispose();
        folder.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void Reopen()
    {
        Store.Dispose();
        Store = new Store(new DataFolder(folder.FullName));
    }
}
