using vrk.core.attributes;
using vrk.core.ids;

namespace vrk.core.sqlite;

/// <param name="definition">The attribute.</param>
/// <param name="create">Makes an identifier of the right kind.</param>
public sealed class IDListTableColumn<T>(AttributeDefinition<T[]> definition, Func<Guid, T> create) : ListTableColumn<T>(definition)
    where T : TypedID
{
    protected override string writeItem(T item) => item.ToString();

    protected override T Create(ReadOnlySpan<char> text) => create(Guid.Parse(text));
}
