namespace Rules;

/// <summary>Fields that are chosen by a word of the game: a rarity, a slot, a game type.</summary>
public static class ReflectionExtensions
{
    public static List<string> GetNameFields<T>() => [.. Fields.Of<T>().Select(field => field.Name)];

    /// <summary>The value of the field with this name; none when the record has no such field.</summary>
    public static TResult? GetValue<TResult>(this object code, string field) =>
        Fields.Of(code.GetType()).TryFind(field, out var found) && found.Get(code) is { } value ? (TResult)value : default;

    /// <summary>Sets the field with this name; nothing happens when the record has no such field.</summary>
    public static void SetValue(this object code, string field, object? value)
    {
        if (Fields.Of(code.GetType()).TryFind(field, out var found))
            found.Set(code, value);
    }

    /// <summary>All fields by name, in declared order.</summary>
    public static OrderedDictionary<string, TResult?> GetDictionaryFields<TResult>(this object code)
    {
        var values = new OrderedDictionary<string, TResult?>();
        foreach (var field in Fields.Of(code.GetType()))
            values.Add(field.Name, (TResult?)field.Get(code));
        return values;
    }
}
