/*
 * Writes and parses a long in the invariant culture, so the device's language can't change the
 * text; null is written as null.
 */
using System.Globalization;
using vrk.core.attributes;
using vrk.core.sqlite;

namespace vantrel.cards.archetypes.columns;

internal sealed class LongColumn(AttributeDefinition<long?> definition) : TableColumn<long?>(definition, "INTEGER")
{
    protected override string? write(long? value) => value?.ToString(CultureInfo.InvariantCulture);

    protected override long? read(ReadOnlySpan<char> text) => long.Parse(text, CultureInfo.InvariantCulture);
}
