using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace LocalServer;

/// <summary>
/// Parses the body of a form: "name=value&amp;name=value", where "%" and two hexadecimal digits stand for a byte of UTF-8.
/// </summary>
internal static partial class FormParser
{
    private static readonly UTF8Encoding Strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <summary>Null if the text isn't valid. Replacing invalid bytes could save a wrong name for good.</summary>
    public static Dictionary<string, string>? Parse(string text)
    {
        if (InvalidText.IsMatch(text))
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

    /// <summary>
    /// A "%" without two digits, a zero character, or U+FFFD, which stands for bytes that weren't valid UTF-8 earlier.
    /// </summary>
    [GeneratedRegex("%(?![0-9A-Fa-f]{2})|%00|[\0\uFFFD]")]
    private static partial Regex InvalidText { get; }

    private static string Decode(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        return Strict.GetString(WebUtility.UrlDecodeToBytes(bytes, 0, bytes.Length)!);
    }
}
