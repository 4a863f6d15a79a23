using vrk.core.attributes;
using vrk.core.sqlite;

namespace vantrel.cards.archetypes.columns;

/// <summary>Stores a text as it is. An empty one is not stored.</summary>
internal sealed class TextColumn(AttributeDefinition<string> definition) : TableColumn<string>(definition, "TEXT")
{
    protected override string? write(string value) => value.Length == 0 ? null : value;

    protected override string read(ReadOnlySpan<char> text) => text.ToString();
}
