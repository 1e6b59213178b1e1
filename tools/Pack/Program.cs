using Pack;

// Writes all drawings of the content folder to one file, which the game reads without an SVG library, and the program's icons
// beside it.
if (args is not [var content, var output])
{
    Console.Error.WriteLine("usage: Pack CONTENT OUTPUT");
    return 2;
}

var failed = false;
var drawings = ContentFolder.ReadDrawings(content, (file, error) =>
{
    // The format of compiler errors, which the build recognises.
    Console.Error.WriteLine($"{Path.GetFullPath(file)}({error.Line}): error: {error.Message}");
    failed = true;
});
if (failed)
    return 1;
PackWriter.Write(output, drawings);
if (drawings.Find(static drawing => drawing.Name == "sprites/Avatars/gorvin") is { Whole: var face })
{
    ProgramIcon.WriteIco(Path.ChangeExtension(output, ".ico"), face);
    ProgramIcon.WriteIcns(Path.ChangeExtension(output, ".icns"), face);
}
return 0;
