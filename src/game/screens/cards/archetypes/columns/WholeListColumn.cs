using vrk.core.attributes;
using vrk.core.sqlite;

namespace vantrel.cards.archetypes.columns;

/// <summary>Stores a list for which having no items is not the same as not being there.</summary>
internal abstract class WholeListColumn<T>(AttributeDefinition<T[]> definition, char separator) : TableColumn<T[]>(definition, "TEXT")
{
    /// <summary>An empty text would read as no list at all.</summary>
    private const string noItems = "[]";

    protected sealed override string write(T[] value) =>
        value.Length == 0 ? noItems : string.Join(separator, value.Select(writeItem));

    protected sealed override T[] read(ReadOnlySpan<char> text) =>
        text.SequenceEqual(noItems) ? [] : Array.ConvertAll(text.ToString().Split(separator), readItem);

    /// <summary>Gives a text without the separator.</summary>
    protected abstract string writeItem(T item);

    /// <summary>Gives null for a text that makes no sense, so that the other items keep their places.</summary>
    protected abstract T readItem(string text);
}
