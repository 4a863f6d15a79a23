using vrk.core.attributes;

namespace vrk.core.sqlite;

/// <summary>Stores a text's key, so that it is shown in whatever language the player has then.</summary>
public sealed class LocalizableTextColumn(AttributeDefinition<LocalizableText> definition)
    : TableColumn<LocalizableText>(definition, "TEXT")
{
    protected override string? write(LocalizableText value) => value.ID;

    protected override LocalizableText read(ReadOnlySpan<char> text) => new(text.ToString());
}
