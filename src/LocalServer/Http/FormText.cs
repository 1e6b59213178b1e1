using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace LocalServer;

/// <summary>A form as it travels: "name=value&amp;name=value", in which each "%" begins a byte of UTF-8.</summary>
internal static partial class FormText
{
    private static readonly UTF8Encoding Strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <summary>Null for one that can't be decoded: a guess at what was meant would be kept for ever.</summary>
    public static Dictionary<string, string>? Read(string text)
    {
        if (NoByte.IsMatch(text))
            return null;
        var form = new Dictionary<string, string>();
        try
        {
            foreach (var field in text.Split('&', StringSplitOptions.RemoveEmptyEntries))
            {
                var parts = field.Split('=', 2);
                form[Decode(parts[0])] = Decode(parts.ElementAtOrDefault(1) ?? "");
            }
            return form;
        }
        catch (DecoderFallbackException)
        {
            return null;
        }
    }

    /// <summary>Zero is a byte, but in no text; the last one stands for what was no UTF-8 before.</summary>
    [GeneratedRegex("%(?![0-9A-Fa-f]{2})|%00|[\0\uFFFD]")]
    private static partial Regex NoByte { get; }

    private static string Decode(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        return Strict.GetString(WebUtility.UrlDecodeToBytes(bytes, 0, bytes.Length)!);
    }
}
