namespace Game;

/// <summary>
/// By this the server knows the player again. Whoever has it has the account: it is random, not taken from the machine,
/// and goes nowhere but to the server.
/// </summary>
internal static class DeviceId
{
    private const string FileName = "device_id";

    public static string Get()
    {
        var id = LocalStorageController.loadStringFromFile(FileName);
        if (id.Length > 0) return id;
        id = Guid.NewGuid().ToString("N");
        // A file with something in it that can't be read may hold the player's account.
        if (LocalStorageController.folder.Size(FileName) == 0) LocalStorageController.saveStringToFile(FileName, id);
        return id;
    }
}
