namespace Engine.Templates;

/// <summary>An element of a layout file after its pieces have been inserted, with the line where it was written.</summary>
internal sealed record Element(string Tag, List<Element.Attribute> Attributes, List<Element> Children, ContentLine Line)
{
    internal readonly record struct Attribute(string Name, string Value, ContentLine Line);
}
