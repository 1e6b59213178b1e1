using Engine.Records;

namespace Game.Core;

/// <summary>Fields that are chosen by a word of the game: a rarity, a slot, a game type.</summary>
public static class ReflectionExtensions
{
    /// <summary>The value of the field with this name; none when the record has no such field.</summary>
    public static TResult? GetValue<TResult>(this object code, string field) =>
        Fields.Of(code.GetType()).TryFind(field, out var found) && found.Get(code) is { } value ? (TResult)value : default;
}
