/*
 * Keeps an int array in one TEXT column, so that 1 and 20 are stored as "1,20".
 */
using System.Globalization;
using vrk.core.attributes;

namespace vrk.core.sqlite;

public sealed class IntListTableColumn(AttributeDefinition<int[]> definition) : ListTableColumn<int>(definition)
{
    protected override string writeItem(int item) => StringUtil.IntToString(item);

    protected override int Create(ReadOnlySpan<char> text) => int.Parse(text, CultureInfo.InvariantCulture);
}
