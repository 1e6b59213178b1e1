using System.Buffers.Binary;
using System.Security.Cryptography;

namespace LocalServer;

/// <summary>
/// Creates "static_hash.json": a version number for each configuration file, and one for all texts together. It is a hash of the
/// contents, as the game downloads the files whose version has changed.
/// </summary>
public static class StaticHash
{
    public static string Of(string staticFolder, string localeFolder)
    {
        var versions = new Dictionary<string, int> { ["locale"] = Version(Directory.GetFiles(localeFolder, "*.json")) };
        foreach (var file in Directory.GetFiles(staticFolder, "*.json"))
            versions[Path.GetFileNameWithoutExtension(file)] = Version(file);
        return Json.Write(versions);
    }

    private static int Version(params string[] files)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in files.Order(StringComparer.Ordinal))
            hash.AppendData(File.ReadAllBytes(file));
        return BinaryPrimitives.ReadInt32LittleEndian(hash.GetHashAndReset()) & int.MaxValue;
    }
}
