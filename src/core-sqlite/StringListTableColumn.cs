/*
 * Keeps a string-array attribute as a list column whose items are written and read unchanged.
 */
using vrk.core.attributes;

namespace vrk.core.sqlite;

public sealed class StringListTableColumn(AttributeDefinition<string[]> definition) : ListTableColumn<string>(definition)
{
    protected override string writeItem(string item) => item;

    protected override string Create(ReadOnlySpan<char> text) => text.ToString();
}
