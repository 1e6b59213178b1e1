namespace Game;

/// <summary>Brings the configuration files and the texts on this device up to date.</summary>
public partial class LoaderController
{
    private const string Versions = "static_hash";
    private const string OwnVersions = "static_hash_old.json";

    /// <summary>What all files together take, in bytes, and some room for what the game writes itself.</summary>
    private const long SpaceNeeded = 4 << 20;

    /// <summary>What this pass fetches. After a lost connection a new pass begins, and what is left of the old one counts no more.</summary>
    private List<HashItemData> downloadFiles = [];

    private int downloadCount;
    private StaticHashData? oldHashData;

    public void StartLoadConfigFiles()
    {
        downloadFiles = [];
        downloadCount = 0;
        // Shows that something is under way, until there are files to count.
        ScreenLock.Set(true);
        Download(new HashItemData { file = Versions }, _ => CheckUploadedFiles());
    }

    /// <summary>Notes which files have arrived.</summary>
    public void SaveHashData()
    {
        if (oldHashData != null) LocalStorageController.saveStringToFile(OwnVersions, Json.Write(oldHashData));
    }

    private void CheckUploadedFiles()
    {
        ScreenLock.Set(false);
        oldHashData = Read(OwnVersions);
        var own = oldHashData.GetDictionaryFields<int>();
        foreach (var (file, version) in Read(Versions + ".json").GetDictionaryFields<int>())
        {
            var name = file == "locale" ? Config.getLanguageName(LocalStorageController.getLanguage()) : file;
            var exists = LocalStorageController.fileExists(name + ".json");
            if (exists && own[file] == version) continue;
            Log.Info($"{name}.json, {exists}, {own[file]}, {version}");
            downloadFiles.Add(new HashItemData { file = file, time = version, isLocale = file == "locale" });
        }
        if (downloadFiles.Count == 0) CompleteLoad();
        foreach (var item in downloadFiles.ToArray()) Download(item, CompleteLoadingFile);

        static StaticHashData Read(string file) => Json.Read<StaticHashData>(LocalStorageController.loadStringFromFile(file)) ?? new();
    }

    private void CompleteLoadingFile(HashItemData item)
    {
        oldHashData!.SetValue(item.file, item.time);
        downloadCount++;
        PercentDownloadAction?.Invoke((float)downloadCount / downloadFiles.Count);
        if (downloadCount == downloadFiles.Count) CompleteLoad();
    }

    /// <summary>Fetches a file, and again until it is there, each time after a longer wait.</summary>
    private void Download(HashItemData item, Action<HashItemData> complete)
    {
        var pass = downloadFiles;
        NetworkController.Instance!.DownloadConfigFile(item, Complete, Restart);

        void Complete(HashItemData item)
        {
            if (pass != downloadFiles) return;
            NetworkController.Instance!.IsStuck = !item.isLoaded;
            if (item.isLoaded)
            {
                complete(item);
                return;
            }
            var lacking = SpaceNeeded - LocalStorageController.folder.FreeSpace;
            if (lacking > 0)
            {
                NetworkController.Instance.IsStuck = false;
                AskForSpace(lacking);
                return;
            }
            item.countRetryLoad++;
            Download(item, complete);
        }

        void Restart()
        {
            if (pass != downloadFiles) return;
            SaveHashData();
            StartLoadConfigFiles();
        }
    }

    /// <summary>Gives this pass up, and begins another one when the player has made room on the disk.</summary>
    private void AskForSpace(long lacking)
    {
        downloadFiles = [];
        PopupManager.Instance.Open(PopupType.NO_DISK_SPACE, new NoSpaceOpenData { size = lacking, readyAction = StartLoadConfigFiles });
    }
}
