using Engine.Art;
using Pack;

// Records every drawing below the content folder into one pack that the game reads without any SVG library.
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
return 0;
