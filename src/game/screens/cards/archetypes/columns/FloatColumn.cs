/*
 * Writes and parses a float in the invariant culture, so 1.5 keeps its point whatever the device's
 * language; null is written as null.
 */
using System.Globalization;
using vrk.core.attributes;
using vrk.core.sqlite;

namespace vantrel.cards.archetypes.columns;

internal sealed class FloatColumn(AttributeDefinition<float?> definition) : TableColumn<float?>(definition, "REAL")
{
    protected override string? write(float? value) => value?.ToString(CultureInfo.InvariantCulture);

    protected override float? read(ReadOnlySpan<char> text) => float.Parse(text, CultureInfo.InvariantCulture);
}
