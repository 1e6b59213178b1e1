using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Base;

/// <summary>How values of one type are read from JSON and written to it.</summary>
internal abstract class JsonForm
{
    private static readonly ConcurrentDictionary<Type, JsonForm> Known = new(new Dictionary<Type, JsonForm>
    {
        [typeof(string)] = new TextForm(),
        [typeof(bool)] = new FlagForm(),
        [typeof(int)] = new NumberForm<int>(),
        [typeof(long)] = new NumberForm<long>(),
        [typeof(ulong)] = new NumberForm<ulong>(),
        [typeof(float)] = new NumberForm<float>(),
        [typeof(double)] = new NumberForm<double>(),
    });

    /// <summary>What stands in a list for an entry that doesn't fit, so that the others keep their places.</summary>
    public virtual object? Blank => null;

    /// <summary>False for a type that has no place in JSON, such as an action.</summary>
    public virtual bool Exists => true;

    public static JsonForm Of(Type type) => Known.GetOrAdd(type, Create);

    /// <summary>Reads the value the reader stands on, and leaves the reader at its end. Null when it doesn't fit.</summary>
    public abstract object? Read(ref Utf8JsonReader reader);

    public abstract void Write(Utf8JsonWriter writer, object value);

    private static JsonForm Create(Type type)
    {
        if (type.IsAssignableTo(typeof(JsonNode)))
            return new TreeForm(type);
        if (type.IsArray)
            return new ArrayForm(type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return new ListForm(type);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>)
            && type.GenericTypeArguments[0] == typeof(string))
            return new MapForm(type);
        if (type.IsClass && !type.IsAbstract && type != typeof(object) && type.GetConstructor(Type.EmptyTypes) != null)
            return new RecordForm(type);
        return new NoForm();
    }
}
