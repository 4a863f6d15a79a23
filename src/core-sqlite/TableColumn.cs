using vrk.core.attributes;

namespace vrk.core.sqlite;

/// <summary>The column in which one attribute of all archetypes is stored.</summary>
/// <param name="attributeEnum">The attribute's key, which names the column too.</param>
/// <param name="sqlType">TEXT, INTEGER or REAL. Values are written and read as texts all the same.</param>
public abstract class TableColumn(int attributeEnum, string sqlType)
{
    public int AttributeEnum { get; } = attributeEnum;

    public string SQLType { get; } = sqlType;

    /// <summary>The text to store, or null if there is nothing to store.</summary>
    public abstract string? ValueToString(BaseAttribute attribute);

    /// <summary>Makes an attribute from the stored text.</summary>
    public abstract BaseAttribute SQLToValue(ReadOnlySpan<char> text);
}

/// <summary>A column that only has to know how its values are written.</summary>
public abstract class TableColumn<V>(AttributeDefinition<V> definition, string sqlType) : TableColumn(definition.Key, sqlType)
{
    public sealed override string? ValueToString(BaseAttribute attribute) =>
        ((Attribute<V>)attribute).Value is { } value ? write(value) : null;

    public sealed override BaseAttribute SQLToValue(ReadOnlySpan<char> text) => definition.Factory(read(text));

    /// <returns>Null to store nothing.</returns>
    protected abstract string? write(V value);

    protected abstract V? read(ReadOnlySpan<char> text);
}
