using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace LocalServer;

/// <summary>
/// Finds the player of a device. The player's id is made from a hash of the device id, so no list is needed. The device id
/// itself, which is enough to log in, is never saved.
/// </summary>
internal static class Accounts
{
    /// <summary>Lowest id of such players. Lower ones are for computer players.</summary>
    private const int FirstId = 1_000_000;

    public static Player? FindPlayer(this Store store, int id, Action<Player>? onLoad = null) =>
        store.Find(RecordNameOf(id), onLoad);

    /// <summary>The player of a device, created at its first login.</summary>
    public static Player GetOrCreatePlayer(this Store store, string device, Random random, int now)
    {
        var hash = SHA256.HashData(Encoding.UTF8.GetBytes(device));
        var account = Convert.ToHexString(hash);
        var id = FirstId + (int)(BinaryPrimitives.ReadUInt32LittleEndian(hash) % (int.MaxValue - 2 * FirstId));
        for (; store.FindPlayer(id) is { } player; id++)
            if (player.Account == account)
                return player;
        return store.CreatePlayer(id, account, random, now);
    }

    /// <summary>Saves a new player under this id, in place of an earlier one.</summary>
    public static Player CreatePlayer(this Store store, int id, string account, Random random, int now) =>
        store.Add(RecordNameOf(id), NewPlayer.Create(id, account, random, now));

    private static string RecordNameOf(int id) => $"player_{id}";
}
