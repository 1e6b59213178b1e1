namespace Rules;

/// <summary>
/// Access to fields of records by name, where the name is a keyword of the game such as a rarity, a slot or a game type.
/// </summary>
public static class ReflectionExtensions
{
    public static List<string> GetNameFields<T>() => [.. Fields.Of<T>().Select(field => field.Name)];

    /// <summary>The field's value; the type's default if the record has no such field.</summary>
    public static TResult? GetValue<TResult>(this object code, string field) =>
        Fields.Of(code.GetType()).TryFind(field, out var found) && found.Get(code) is { } value ? (TResult)value : default;

    /// <summary>Does nothing if the record has no such field.</summary>
    public static void SetValue(this object code, string field, object? value)
    {
        if (Fields.Of(code.GetType()).TryFind(field, out var found))
            found.Set(code, value);
    }

    /// <summary>All fields with their names, in the order of their declaration.</summary>
    public static OrderedDictionary<string, TResult?> GetDictionaryFields<TResult>(this object code)
    {
        var values = new OrderedDictionary<string, TResult?>();
        foreach (var field in Fields.Of(code.GetType()))
            values.Add(field.Name, (TResult?)field.Get(code));
        return values;
    }
}
