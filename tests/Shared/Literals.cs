using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

/// <summary>Finds words of the configuration that no code knows.</summary>
internal static class Literals
{
    /// <summary>All string literals in the code of a program. An interpolated string gives several.</summary>
    public static HashSet<string> Of(Assembly program)
    {
        using var file = new PEReader(File.OpenRead(program.Location));
        var reader = file.GetMetadataReader();
        var literals = new HashSet<string>();
        for (var next = reader.GetNextHandle(default(UserStringHandle)); !next.IsNil; next = reader.GetNextHandle(next))
            literals.Add(reader.GetUserString(next));
        return literals;
    }
}
