using System.Text.RegularExpressions;

// Adds a text to the files of all languages, or changes it in some of them. The files stay sorted by key:
//   dotnet run --project tools/Texts -- Popup.Bag.Title English="Bag" French="Sac" German="Tasche" ...
const string folder = "content/locale";

if (!Directory.Exists(folder))
    return Fail($"There is no {folder} here. Start this in the repository's root folder.");
var languages = Directory.GetFiles(folder, "*.json").Select(file => Path.GetFileNameWithoutExtension(file)).Order().ToList();
if (args.Length < 2)
    return Fail($"usage: Texts KEY LANGUAGE=TEXT...\nLanguages: {string.Join(", ", languages)}");

var key = args[0];
if (!Regex.IsMatch(key, @"^\w+(\.\w+)*$"))
    return Fail($"\"{key}\" is not a key. Keys look like Popup.Bag.Title.");
var texts = new Dictionary<string, string>();
foreach (var arg in args[1..])
{
    if (arg.Split('=', 2) is not [var language, not "" and var text])
        return Fail($"\"{arg}\" is not LANGUAGE=TEXT. A text with spaces needs quotes.");
    if (!languages.Contains(language))
        return Fail($"There is no language \"{language}\", only {string.Join(", ", languages)}.");
    texts[language] = text;
}

// Each entry is on its own line. The comma at its end is removed here.
var start = $"  \"{key}\": ";
var files = languages.ToDictionary(language => language, ReadEntries);
// The languages' own names, such as Lang.DE, aren't translated, so only the English file has them.
var needed = key.StartsWith("Lang.") ? ["English"] : languages;
var missing = needed.Where(language => !texts.ContainsKey(language) && !files[language].Exists(IsOld)).ToList();
if (missing.Count > 0)
    return Fail($"{key} is new and also needs a text in {string.Join(", ", missing)}.");

foreach (var (language, text) in texts)
{
    var lines = files[language];
    lines.RemoveAll(IsOld);
    var escaped = text.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n");
    lines.Add($"{start}\"{escaped}\"");
    File.WriteAllText(PathOf(language), $"{{\n{string.Join(",\n", lines.Order(StringComparer.Ordinal))}\n}}\n");
}
Console.WriteLine($"{key} was written in {string.Join(", ", texts.Keys)}.");
return 0;

bool IsOld(string line) => line.StartsWith(start, StringComparison.Ordinal);

static List<string> ReadEntries(string language) =>
    [.. File.ReadAllLines(PathOf(language))[1..^1].Select(line => line.TrimEnd(','))];

static string PathOf(string language) => $"{folder}/{language}.json";

static int Fail(string message)
{
    Console.Error.WriteLine(message);
    return 1;
}
