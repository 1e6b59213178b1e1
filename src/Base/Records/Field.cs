using System.Reflection;

namespace Base;

/// <summary>One named value of a record: a public field, or a public property that can be read and written.</summary>
public sealed class Field
{
    private readonly FieldInfo? field;
    private readonly PropertyInfo? property;
    private JsonConverter? converter;

    internal Field(FieldInfo field)
    {
        this.field = field;
        Name = field.Name;
        Type = field.FieldType;
    }

    internal Field(PropertyInfo property)
    {
        this.property = property;
        Name = property.Name;
        Type = property.PropertyType;
    }

    public string Name { get; }

    public Type Type { get; }

    internal JsonConverter Converter => converter ??= JsonConverter.Of(Type);

    public object? Get(object record) => field != null ? field.GetValue(record) : property!.GetValue(record);

    public void Set(object record, object? value)
    {
        if (field != null)
            field.SetValue(record, value);
        else
            property!.SetValue(record, value);
    }
}
