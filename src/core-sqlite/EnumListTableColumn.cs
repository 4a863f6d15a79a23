using vrk.core.attributes;

namespace vrk.core.sqlite;

/// <summary>Stores the members' names. One that the program doesn't know any more reads as the member with the value 0.</summary>
public sealed class EnumListTableColumn<T>(AttributeDefinition<T[]> definition) : ListTableColumn<T>(definition)
    where T : struct, Enum
{
    protected override string writeItem(T item) => EnumUtil.GetName(item);

    protected override T Create(ReadOnlySpan<char> text) => EnumUtil.ParseOrDefault<T>(text.ToString());
}
