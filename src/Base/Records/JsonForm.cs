using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Base;

/// <summary>Reads and writes values of one type as JSON.</summary>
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

    /// <summary>
    /// Takes the place of an unreadable entry in a list, so that the others keep their positions. If null, the entry is
    /// dropped.
    /// </summary>
    public virtual object? Blank => null;

    /// <summary>False for types that JSON can't hold, such as delegates. Fields of such a type are left out.</summary>
    public virtual bool Exists => true;

    public static JsonForm Of(Type type) => Known.GetOrAdd(type, Create);

    /// <summary>
    /// Reads the value at the reader's position and moves the reader to the value's end. Returns null if the value doesn't fit
    /// the type.
    /// </summary>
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
