/*
 * Keeps a string as it is in a TEXT column; reading copies the characters out of the span.
 */
using vrk.core.attributes;
using vrk.core.sqlite;

namespace vantrel.benchmarks.database;

internal sealed class TextColumn(AttributeDefinition<string> definition) : TableColumn<string>(definition, "TEXT")
{
    protected override string write(string value) => value;

    protected override string read(ReadOnlySpan<char> text) => text.ToString();
}
