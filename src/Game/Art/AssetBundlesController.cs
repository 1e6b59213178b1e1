using Engine.Art;

namespace Game;

/// <summary>
/// Art that came after the program: packs of drawings from the content server, which go before the program's own in
/// <see cref="Assets"/>. The loader scene downloads them, once the player agrees.
/// </summary>
public class AssetBundlesController : DontDestroyMono<AssetBundlesController>
{
    private const string saveJsonData = "bundles_data.json";
    private const int FirstLevel = 7;

    private AssetBundlesHashData bundles = new();

    /// <summary>Switched on for players who have come this far, until the program ends.</summary>
    public static bool isUseBandles { get; internal set; }

    /// <summary>Is told which part of the bundles has arrived, from 0 to 1.</summary>
    public Action<float>? PercentDownloadAction { get; set; }

    private static DataFolder Folder => LocalStorageController.folder;

    /// <summary>Brings the bundles up to date, if they are in use, and then goes on.</summary>
    public void Init(Action completeAction)
    {
        if (!isUseBandles)
        {
            completeAction();
            return;
        }
        Run(async steps =>
        {
            var missing = await FindMissing(steps);
            if (missing.Count == 0) LoadFromFiles(completeAction);
            else PopupManager.Instance.Open(PopupType.DOWNLOAD_CONFIRM, new DownloadConfirmOpenData
            {
                size = missing.Values.Sum(static bundle => bundle.size),
                readyAction = () => CheckFreeSpace(missing, completeAction),
            });
        });
    }

    /// <summary>Begins to use bundles at the level where players get them. If some are missing, the game starts anew to fetch them.</summary>
    public void CheckUseAssetBundle(int level, Action readyAction)
    {
        if (isUseBandles || level < FirstLevel)
        {
            readyAction();
            return;
        }
        isUseBandles = true;
        Run(async steps =>
        {
            if ((await FindMissing(steps)).Count > 0) ApplicationPause.GameReset();
            else LoadFromFiles(readyAction);
        });
    }

    /// <summary>Named by us: what the server says must not lead to another file of the player's.</summary>
    private static string FileOf(string bundle) => bundle + ".bundle";

    private static string GetUrl(string file) => $"{Const.CDN_URL}/asset_bundles/{Const.API_NAME}/{Const.bandlesVersion}/{file}";

    private async Task<Dictionary<string, AssetBundleItemData>> FindMissing(Steps steps)
    {
        if (!Const.is_dev && Const.isSafeAddress(AppSettings.appState.cdn_url)) Const.CDN_URL = AppSettings.appState.cdn_url.TrimEnd('/');
        var known = Json.Read<AssetBundlesHashData>(Folder.Read(saveJsonData)) ?? new();
        // Without a list the game goes on with what it has.
        bundles = Json.Read<AssetBundlesHashData>(await steps.WaitFor(Http.Fetch(GetUrl("data.json")))) ?? known;

        var missing = new Dictionary<string, AssetBundleItemData>();
        foreach (var (name, bundle) in bundles.GetDictionaryFields<AssetBundleItemData>())
        {
            if (bundle is not { file.Length: > 0 }) continue;
            bundle.isDownloaded = known.GetValue<AssetBundleItemData>(name) is { isDownloaded: true } own
                && own.hash == bundle.hash && Folder.Size(FileOf(name)) == bundle.size;
            if (!bundle.isDownloaded) missing.Add(name, bundle);
        }
        return missing;
    }

    private void CheckFreeSpace(Dictionary<string, AssetBundleItemData> missing, Action completeAction)
    {
        var lacking = missing.Values.Sum(static bundle => bundle.size) - Folder.FreeSpace;
        if (lacking <= 0) Download(missing, completeAction);
        else PopupManager.Instance.Open(PopupType.NO_DISK_SPACE, new NoSpaceOpenData
        {
            size = lacking,
            readyAction = () => CheckFreeSpace(missing, completeAction),
        });
    }

    private void Download(Dictionary<string, AssetBundleItemData> missing, Action completeAction)
    {
        var all = (float)missing.Values.Sum(static bundle => bundle.size);
        var arrived = new Dictionary<string, float>();
        foreach (var (name, bundle) in missing)
            NetworkController.Instance?.DownloadFileRetry(Folder.PathOf(FileOf(name))!, GetUrl(bundle.file), () =>
            {
                // Noted at once: what is there when the game is ended now need not come again.
                bundle.isDownloaded = true;
                Folder.Write(saveJsonData, Json.Write(bundles));
                missing.Remove(name);
                if (missing.Count == 0) LoadFromFiles(completeAction);
            }, bytes =>
            {
                arrived[name] = bytes;
                PercentDownloadAction?.Invoke(Math.Clamp(arrived.Values.Sum() / all, 0, 1));
            });
    }

    private void LoadFromFiles(Action completeAction)
    {
        foreach (var (name, bundle) in bundles.GetDictionaryFields<AssetBundleItemData>())
            if (bundle is { isDownloaded: true }) Assets.Add(Folder.PathOf(FileOf(name))!);
        completeAction();
    }
}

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

/// <summary>"data.json" of the content server, and "bundles_data.json", which notes what of it has been downloaded.</summary>
public class AssetBundlesHashData
{
    public AssetBundleItemData sprites = new();
    public AssetBundleItemData backgrounds = new();
    public AssetBundleItemData characters = new();
}
