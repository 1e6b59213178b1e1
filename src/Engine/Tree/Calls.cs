using System.Reflection;

namespace Engine;

/// <summary>
/// The methods called in each frame that a component class overrides. Others aren't called, which saves time.
/// </summary>
[Flags]
internal enum Calls { None = 0, Update = 1, FixedUpdate = 2, Draw = 4 }

internal static class OverriddenCalls
{
    private static readonly Dictionary<Type, Calls> Cache = [];

    public static Calls Of(Type type)
    {
        if (Cache.TryGetValue(type, out var calls))
            return calls;
        calls = Overrides(type, "OnUpdate", Calls.Update) | Overrides(type, "OnFixedUpdate", Calls.FixedUpdate)
            | Overrides(type, "OnDraw", Calls.Draw);
        return Cache[type] = calls;
    }

    private static Calls Overrides(Type type, string method, Calls call)
    {
        var found = type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        return found!.DeclaringType == typeof(Component) ? Calls.None : call;
    }
}
