namespace Game.Server;

/// <summary>A downloadable pack of drawings.</summary>
public class AssetBundleItemData
{
    /// <summary>Names the version: another one is fetched anew.</summary>
    public string hash = "";

    /// <summary>The file on the content server; empty when there is no such pack.</summary>
    public string file = "";

    /// <summary>In bytes.</summary>
    public long size;

    public bool isDownloaded;
    public string lostFile = "";
}
