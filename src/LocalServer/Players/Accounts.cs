using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace LocalServer;

/// <summary>
/// Which player belongs to a device. The number is made of the device's id, so no list has to be kept, and the id itself,
/// with which anyone could log in, is not written down.
/// </summary>
internal static class Accounts
{
    /// <summary>Numbers below are for players of the server's own.</summary>
    private const int FirstId = 1_000_000;

    public static Player? FindPlayer(this Store store, int id, Action<Player>? onLoad = null) => store.Find(RecordNameOf(id), onLoad);

    /// <summary>The player of a device, a new one at its first login.</summary>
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

    /// <summary>Puts a new player in this place.</summary>
    public static Player CreatePlayer(this Store store, int id, string account, Random random, int now) =>
        store.Add(RecordNameOf(id), NewPlayer.Create(id, account, random, now));

    private static string RecordNameOf(int id) => $"player_{id}";
}
