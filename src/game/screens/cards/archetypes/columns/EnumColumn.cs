using vrk.core.attributes;
using vrk.core.sqlite;

namespace vantrel.cards.archetypes.columns;

/// <summary>Stores the member's name. One that the program doesn't know any more reads as the member with the value 0.</summary>
internal sealed class EnumColumn<T>(AttributeDefinition<T?> definition, string sqlType = "TEXT") : TableColumn<T?>(definition, sqlType)
    where T : struct, Enum
{
    protected override string? write(T? value) => value is { } member ? EnumUtil.GetName(member) : null;

    protected override T? read(ReadOnlySpan<char> text) => EnumUtil.ParseOrDefault<T>(text.ToString());
}
