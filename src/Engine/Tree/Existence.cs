namespace Engine;

/// <summary>Kept references may outlive their object: <c>kept.IfExists()?.Do()</c> reads a destroyed one as none.</summary>
public static class Existence
{
    public static Node? IfExists(this Node? node) => node is { Exists: true } ? node : null;

    public static T? IfExists<T>(this T? component) where T : Component => component is { Exists: true } ? component : null;
}
