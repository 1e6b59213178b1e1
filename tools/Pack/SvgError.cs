using System.Xml;
using System.Xml.Linq;

namespace Pack;

/// <summary>A mistake in a drawing's file.</summary>
public sealed class SvgError(int line, string message) : Exception(message)
{
    public SvgError(XObject at, string message) : this(((IXmlLineInfo)at).LineNumber, message)
    {
    }

    public int Line { get; } = line;
}
