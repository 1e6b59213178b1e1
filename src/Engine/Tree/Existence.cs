namespace Engine;

/// <summary>
/// For references that may outlive their object: <c>kept.IfExists()?.Do()</c> treats a destroyed object as null.
/// </summary>
public static class Existence
{
    public static Node? IfExists(this Node? node) => node is { Exists: true } ? node : null;

    public static T? IfExists<T>(this T? component) where T : Component => component is { Exists: true } ? component : null;
}
