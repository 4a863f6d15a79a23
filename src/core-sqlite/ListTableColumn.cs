using vrk.core.attributes;

namespace vrk.core.sqlite;

/// <summary>Stores a list as the texts of its items with commas between them. An empty list is not stored.</summary>
public abstract class ListTableColumn<T> : TableColumn<T[]>
{
    private const char separator = ',';

    private readonly Func<ReadOnlySpan<char>, T> create;

    protected ListTableColumn(AttributeDefinition<T[]> definition)
        : base(definition, "TEXT") => create = Create;

    protected sealed override string? write(T[] value) =>
        ListText.Join(separator, value.Select(writeItem)) is { Length: > 0 } text ? text : null;

    protected sealed override T[] read(ReadOnlySpan<char> text) => ListText.Split(separator, text, create);

    protected abstract string writeItem(T item);

    /// <summary>Makes one item from its text, which may be empty.</summary>
    protected abstract T Create(ReadOnlySpan<char> text);
}
