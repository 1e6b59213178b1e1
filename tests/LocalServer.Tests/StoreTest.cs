namespace LocalServer.Tests;

/// <summary>What is kept, without a server around it.</summary>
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
