using Engine.Art;
using Pack;

// Records every drawing below the content folder into one pack that the game reads without any SVG library. Beside it lies
// the hero's face as the program's icon.
if (args is not [var content, var output])
{
    Console.Error.WriteLine("usage: Pack CONTENT OUTPUT");
    return 2;
}

var failed = false;
var drawings = ContentFolder.Drawings(content, (file, error) =>
{
    // The form in which compilers report errors, so that the build shows it as one.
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
