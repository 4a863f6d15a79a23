using vrk.core.attributes;

namespace vrk.core.sqlite;

/// <summary>Stores "True" or "False". Any other text reads as false.</summary>
public sealed class BoolTableColumn(AttributeDefinition<bool?> definition) : TableColumn<bool?>(definition, "TEXT")
{
    protected override string? write(bool? value) => value == true ? bool.TrueString : bool.FalseString;

    protected override bool? read(ReadOnlySpan<char> text) => text.IsEmpty ? null : text.SequenceEqual(bool.TrueString);
}
