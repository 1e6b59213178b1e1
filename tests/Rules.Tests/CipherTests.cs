using System.Security.Cryptography;

namespace Rules.Tests;

public class CipherTests
{
    private const string Key = "000102030405060708090a0b0c0d0e0f101112131415161718191A1B1C1D1E1F";

    [Fact]
    public void Hexadecimal_digits_are_converted_to_bytes_and_an_odd_number_gets_a_zero()
    {
        Assert.Equal([0xAB, 0xC0], Misc.PackH("abc"));
        Assert.Equal([0x0A, 0x0B], Misc.PackH("0A0b"));
        Assert.Throws<FormatException>(() => Misc.PackH("xy"));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(20, 32)]
    [InlineData(32, 32)]
    public void Encryption_fills_the_last_block_with_zeros(int length, int encryptedLength)
    {
        var text = new string('a', length);

        var result = Misc.Aes128ECBEncode(text, Key);

        Assert.Equal(encryptedLength, Convert.FromBase64String(result).Length);
        Assert.Equal(text + new string('\0', encryptedLength - length), Misc.Aes128ECBDecode(result, Key));
    }

    [Fact]
    public void Encryption_matches_the_published_test_vector()
    {
        var zeros = Misc.Aes128ECBEncode(new string('\0', 16), new string('0', 64));

        Assert.Equal("DC95C078A2408989AD48A21492842087", Convert.ToHexString(Convert.FromBase64String(zeros)));
        Assert.Throws<CryptographicException>(() => Misc.Aes128ECBEncode("text", ""));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-15)]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    public void Scrambled_amounts_can_be_decoded(int amount)
    {
        var scrambled = B64X.Encode(amount);

        Assert.NotEqual(amount.ToString(), scrambled);
        Assert.Equal(scrambled, B64X.Encode(amount));
        Assert.Equal(amount, B64X.DecodeInt(scrambled));
    }

    [Fact]
    public void The_key_repeats_for_long_texts_and_an_empty_text_is_zero()
    {
        Assert.Equal((0, 0), (B64X.DecodeInt(""), B64X.DecodeInt(null)));
        Assert.Equal([1 ^ 9, 2 ^ 8, 3 ^ 9], B64X.Encode([1, 2, 3], [9, 8]));
        Assert.Equal("a text of more than sixteen bytes", B64X.Decode(B64X.Encode("a text of more than sixteen bytes")));
    }
}
