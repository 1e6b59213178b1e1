namespace Game;

/// <summary>
/// By this the server knows the player again. Whoever has it has the account: it is random, not taken from the machine,
/// and goes nowhere but to the server.
/// </summary>
internal static class DeviceId
{
    private const string FileName = "device_id";
    private const string Copy = FileName + ".copy";
    private const string Damaged = FileName + ".damaged";

    /// <summary>Session setting: when the id of a known player was found to be lost, in Unix seconds.</summary>
    private const string Lost = "device_id_lost";

    /// <summary>The loss of the player's id, and with it of his hero, if it was found in this session.</summary>
    public static SavedGameLoss? Loss => LocalStorageController.session.GetInt(Lost) is > 0 and var time
        ? new() { time = time, file = Folder.Exists(Damaged) ? Folder.PathOf(Damaged)! : "" }
        : null;

    private static DataFolder Folder => LocalStorageController.folder;

    /// <summary>The file isn't empty, but another program keeps it from being read. It may hold the player's id, so it is left alone.</summary>
    private static bool IsBlocked => Folder.Size(FileName) > 0 && Folder.Read(FileName) == "";

    public static string Get()
    {
        var (id, copy) = (Read(FileName), Read(Copy));
        // What is left of a damaged file is the beginning of its copy, or nothing.
        if (id != copy && copy.StartsWith(id, StringComparison.Ordinal))
        {
            Log.Error("The file device_id is missing or damaged; its copy is used.");
            id = copy;
        }
        if (id == "") id = Create();
        if (id != Read(FileName) && !IsBlocked) Folder.Write(FileName, id);
        if (id != copy) Folder.Write(Copy, id);
        return id;
    }

    private static string Create()
    {
        if (!IsBlocked) Folder.Move(FileName, Damaged);
        if (LocalStorageController.settings.GetInt("my_id") > 0)
        {
            Log.Error("The player's device_id is lost, and so is its copy. The game begins anew.");
            LocalStorageController.session.Set(Lost, (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds());
        }
        return Guid.NewGuid().ToString("N");
    }

    /// <summary>The id in a file; "" if there is none, or the file is damaged.</summary>
    private static string Read(string name)
    {
        var id = Folder.Read(name).Trim();
        return id.All(static letter => letter is > ' ' and <= '~') ? id : "";
    }
}
