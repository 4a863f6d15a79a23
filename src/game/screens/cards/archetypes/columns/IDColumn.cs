using vrk.core.attributes;
using vrk.core.ids;
using vrk.core.sqlite;

namespace vantrel.cards.archetypes.columns;

/// <param name="definition">The attribute.</param>
/// <param name="create">Makes an identifier of the right kind.</param>
internal sealed class IDColumn<T>(AttributeDefinition<T> definition, Func<Guid, T> create) : TableColumn<T>(definition, "TEXT")
    where T : TypedID
{
    protected override string write(T value) => value.ToString();

    protected override T read(ReadOnlySpan<char> text) => create(Guid.Parse(text));
}
