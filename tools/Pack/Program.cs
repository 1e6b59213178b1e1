using System.Text.Json;
using Pack;

// Writes all drawings of the content folder to one file, which the game reads without an SVG library, and the program's icons
// beside it. Without OUTPUT it only checks that the JSON files can be read.
var failed = false;
if (args is [var folder])
{
    foreach (var file in Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories))
        CheckJson(file);
    return failed ? 1 : 0;
}
if (args is not [var content, var output])
{
    Console.Error.WriteLine("usage: Pack CONTENT [OUTPUT]");
    return 2;
}

var drawings = ContentFolder.ReadDrawings(content, (file, error) => Report(file, error.Line, error.Message));
if (failed)
    return 1;
PackWriter.Write(output, drawings);
if (drawings.Find(static drawing => drawing.Name == "sprites/Avatars/gorvin") is { Whole: var face })
{
    ProgramIcon.WriteIco(Path.ChangeExtension(output, ".ico"), face);
    ProgramIcon.WriteIcns(Path.ChangeExtension(output, ".icns"), face);
}
return 0;

void CheckJson(string file)
{
    try
    {
        using var json = JsonDocument.Parse(File.ReadAllText(file));
    }
    catch (JsonException error)
    {
        // The message ends with the line as well, but counted from 0.
        Report(file, (int)(error.LineNumber ?? 0) + 1, error.Message.Split(" LineNumber:")[0]);
    }
}

// In the format of compiler errors, which the build recognises.
void Report(string file, int line, string problem)
{
    Console.Error.WriteLine($"{Path.GetFullPath(file)}({line}): error: {problem}");
    failed = true;
}
