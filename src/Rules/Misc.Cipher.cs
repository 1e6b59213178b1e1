using System.Security.Cryptography;
using System.Text;

namespace Rules;

/// <summary>The seal of battle results: AES with zero padding, as the server reads it.</summary>
public static partial class Misc
{
    public static string Aes128ECBEncode(string input, string Key)
    {
        using var aes = cipher(PackH(Key));
        return Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(input), PaddingMode.Zeros));
    }

    /// <summary>The text comes back with the zero characters that filled its last block.</summary>
    public static string Aes128ECBDecode(string input, string Key)
    {
        using var aes = cipher(PackH(Key));
        return Encoding.UTF8.GetString(aes.DecryptEcb(Convert.FromBase64String(input), PaddingMode.Zeros));
    }

    /// <summary>The bytes of a key in hexadecimal digits; an odd number of them is filled up with a zero.</summary>
    public static byte[] PackH(string hex) => Convert.FromHexString(hex.Length % 2 == 0 ? hex : hex + "0");

    private static Aes cipher(byte[] key)
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
