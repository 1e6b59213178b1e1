using System.Text.Json.Nodes;

namespace Game;

public partial class NetworkController
{
    private const int RetryInterval = 2;

    private readonly CancellationTokenSource downloads = new();

    /// <summary>
    /// Fetches a configuration file, or the texts of a language, into the data folder; the item tells whether it worked.
    /// The old file stays until the new one is whole and can be read.
    /// </summary>
    /// <param name="restart">
    /// Runs in place of the download if there was no connection and is one again. Without it the download goes on.
    /// </param>
    public void DownloadConfigFile(HashItemData data, Action<HashItemData>? completeAction, Action? restart = null) =>
        Run(async steps =>
        {
            if (data.countRetryLoad > 0) await steps.RealSeconds(data.countRetryLoad * RetryInterval);
            restart ??= () => DownloadConfigFile(data, completeAction);
            if (!ConnectionReady(restart)) return;

            var name = data.file == "locale" ? Config.getLanguageName(LocalStorageController.getLanguage()) : data.file;
            var folder = data.isLocale || data.file == "locale" ? "locale" : "static";
            var url = $"{Const.SERVER_URL}/{folder}/{name}.json";
            Log.Info("Downloading: " + url);
            var text = await steps.WaitFor(Http.Fetch(url));
            data.isLoaded = IsFile(text) && LocalStorageController.folder.Write(name + ".json", text!);
            if (!data.isLoaded)
            {
                Log.Error($"Not found: {name}.json");
                if (!ConnectionReady(restart)) return;
            }
            completeAction?.Invoke(data);
        });

    /// <summary>A server in trouble sends a word, a number or its error code where a file should be.</summary>
    private static bool IsFile(string? text) => Json.ReadTree(text) is JsonObject or JsonArray && Json.Read<ErrorData>(text) is not { error: not 0 };

    /// <summary>Fetches any file, and tries again until it is there.</summary>
    /// <param name="progressAction">Gets the bytes that have arrived.</param>
    public void DownloadFileRetry(string path, string url, Action? completeAction, Action<ulong>? progressAction, int countRetry = 0) =>
        Run(async steps =>
        {
            for (; ; countRetry++)
            {
                if (countRetry > 0) await steps.RealSeconds(countRetry * RetryInterval);
                if (!ConnectionReady(() => DownloadFileRetry(path, url, completeAction, progressAction))) return;
                Log.Info("DownloadFileRetry " + url);
                if (await steps.WaitFor(Http.Download(url, path, progressAction, downloads.Token))) break;
            }
            completeAction?.Invoke();
        });
}
