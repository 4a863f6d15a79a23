using System.Globalization;
using vrk.core.attributes;
using vrk.core.util;

namespace vrk.core.sqlite;

public sealed class IntListTableColumn(AttributeDefinition<int[]> definition) : ListTableColumn<int>(definition)
{
    protected override string writeItem(int item) => StringUtil.IntToString(item);

    protected override int Create(ReadOnlySpan<char> text) => int.Parse(text, CultureInfo.InvariantCulture);
}
