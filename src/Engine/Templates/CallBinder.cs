using System.Reflection;

namespace Engine.Templates;

/// <summary>
/// Attaches a method to a signal as written in a layout: <c>play</c>, <c>open(Hero)</c>, <c>closePopup(this)</c> or
/// <c>MainPopup.open(3)</c>. The method is called on the nearest component that has it, at or above the element. A parameter
/// without an argument gets the sender, or else the signal's value, if that fits.
/// </summary>
internal static class CallBinder
{
    private const BindingFlags Methods = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance;

    public static void Connect(Node sender, Node root, object signal, string text, ContentLine line)
    {
        var (owner, name, arguments) = Parse(text);
        for (var above = sender; above != null; above = above == root ? null : above.Parent)
        {
            foreach (var component in above.Components)
            {
                if (owner != null && component.GetType().Name != owner)
                    continue;
                if (FindMethod(component.GetType(), name) is not { } method)
                    continue;
                Connect(sender, signal, component, method, arguments, line);
                return;
            }
        }
        line.LogOnce($"no component at or above this element has a method '{name}'");
    }

    /// <summary>Splits "MainPopup.open(3)" into its parts. Those that aren't written are null.</summary>
    private static (string? Owner, string Name, string[]? Arguments) Parse(string text)
    {
        string[]? arguments = null;
        var open = text.IndexOf('(');
        if (open >= 0)
        {
            const StringSplitOptions options = StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries;
            arguments = text[(open + 1)..].TrimEnd(' ', ')').Split(',', options);
            text = text[..open];
        }

        text = text.Trim();
        var dot = text.IndexOf('.');
        return dot < 0 ? (null, text, arguments) : (text[..dot], text[(dot + 1)..], arguments);
    }

    private static MethodInfo? FindMethod(Type type, string name)
    {
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            if (at.GetMethods(Methods | BindingFlags.DeclaredOnly).FirstOrDefault(m => m.Name == name) is { } method)
                return method;
        return null;
    }

    private static void Connect(
        Node sender, object signal, Component target, MethodInfo method, string[]? arguments, ContentLine line)
    {
        var valueType = Connections.ValueTypeOf(signal.GetType());
        var parameters = method.GetParameters();
        var values = new object?[parameters.Length];
        var takesValue = false;
        for (var i = 0; i < parameters.Length; i++)
        {
            var type = parameters[i].ParameterType;
            var text = arguments != null && i < arguments.Length ? arguments[i] : null;
            if (text is null or "this" && Connections.AsType(sender, type) is { } itself)
            {
                values[i] = itself;
            }
            else if (text != null && Values.CanRead(type))
            {
                try
                {
                    values[i] = Values.Read(text, type);
                }
                catch (FormatException error)
                {
                    line.LogOnce($"{method.Name}: {error.Message}");
                    return;
                }
            }
            else if (text == null && i == 0 && type.IsAssignableFrom(valueType))
            {
                takesValue = true;
            }
            else if (text == null && parameters[i].HasDefaultValue)
            {
                values[i] = parameters[i].DefaultValue;
            }
            else
            {
                line.LogOnce($"'{method.Name}' needs a {type.Name} ({parameters[i].Name})");
                return;
            }
        }

        var call = new BoundCall(target, method, values, takesValue);
        if (signal is Signal plain)
        {
            plain.Add(call.Run);
            return;
        }
        var add = typeof(CallBinder).GetMethod(nameof(Add), BindingFlags.NonPublic | BindingFlags.Static)!;
        add.MakeGenericMethod(valueType!).Invoke(null, [signal, call]);
    }

    private static void Add<T>(Signal<T> signal, BoundCall call) => signal.Add(call.Run);
}
