namespace Game.Server;

/// <summary>"data.json" of the content server, and "bundles_data.json", which notes what of it has been downloaded.</summary>
public class AssetBundlesHashData
{
    public AssetBundleItemData sprites = new();
    public AssetBundleItemData backgrounds = new();
    public AssetBundleItemData characters = new();
}
