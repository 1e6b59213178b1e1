namespace Engine.Templates;

/// <summary>An element of a layout file after its kit pieces have been put in, with the place that it was written at.</summary>
internal sealed record Element(string Tag, List<Element.Attribute> Attributes, List<Element> Children, Place Place)
{
    internal readonly record struct Attribute(string Name, string Value, Place Place);
}
