/*
 * Writes null as 0, so a null comes back from the column as 0.
 */
using System.Globalization;
using vrk.core.attributes;

namespace vrk.core.sqlite;

/// <summary>Stores a whole number in decimal.</summary>
public sealed class IntColumn(AttributeDefinition<int?> definition) : TableColumn<int?>(definition, "INTEGER")
{
    protected override string? write(int? value) => StringUtil.IntToString(value.GetValueOrDefault());

    /// <summary>
    /// Throws on empty text, which is no number.
    /// </summary>
    protected override int? read(ReadOnlySpan<char> text) => int.Parse(text, CultureInfo.InvariantCulture);
}
