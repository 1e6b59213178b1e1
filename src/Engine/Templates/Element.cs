namespace Engine.Templates;

/// <summary>An element of a layout file after its kit pieces have been put in, with the place that it was written at.</summary>
internal sealed record Element(string Tag, List<Element.Attribute> Attributes, List<Element> Children, Place Place)
{
    internal readonly record struct Attribute(string Name, string Value, Place Place);
}

/// <summary>A file and line, for messages.</summary>
internal readonly record struct Place(string File, int Line)
{
    private static readonly HashSet<string> Reported = [];

    /// <summary>Says it once: a kit piece with a mistake stands in many places.</summary>
    public void Report(string problem)
    {
        var message = $"{File}({Line}): {problem}";
        if (Reported.Add(message)) Log.Error(message);
    }

    public static void Forget() => Reported.Clear();
}
