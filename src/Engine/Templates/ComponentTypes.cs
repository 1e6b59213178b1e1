using System.Reflection;

namespace Engine.Templates;

/// <summary>The component classes that layouts can name.</summary>
internal static class ComponentTypes
{
    private static readonly Dictionary<string, Type> Types = [];

    static ComponentTypes() => Add(typeof(Component).Assembly);

    public static void Add(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsGenericType)
                Types[type.Name] = type;
    }

    public static Type? Find(string name) => Types.GetValueOrDefault(name);
}
