using System.Globalization;
using vrk.core.attributes;
using vrk.core.ids;

namespace vrk.core.sqlite;

/// <summary>Stores "True" or "False". Any other text reads as false.</summary>
public sealed class BoolTableColumn(AttributeDefinition<bool?> definition) : TableColumn<bool?>(definition, "TEXT")
{
    protected override string? write(bool? value) => value == true ? bool.TrueString : bool.FalseString;

    protected override bool? read(ReadOnlySpan<char> text) => text.IsEmpty ? null : text.SequenceEqual(bool.TrueString);
}

/// <summary>Stores a whole number in decimal.</summary>
public sealed class IntColumn(AttributeDefinition<int?> definition) : TableColumn<int?>(definition, "INTEGER")
{
    protected override string? write(int? value) => StringUtil.IntToString(value.GetValueOrDefault());

    protected override int? read(ReadOnlySpan<char> text) => int.Parse(text, CultureInfo.InvariantCulture);
}

/// <summary>Stores a text's key, so that it is shown in whatever language the player has then.</summary>
public sealed class LocalizableTextColumn(AttributeDefinition<LocalizableText> definition)
    : TableColumn<LocalizableText>(definition, "TEXT")
{
    protected override string? write(LocalizableText value) => value.ID;

    protected override LocalizableText read(ReadOnlySpan<char> text) => new(text.ToString());
}

public sealed class IntListTableColumn(AttributeDefinition<int[]> definition) : ListTableColumn<int>(definition)
{
    protected override string writeItem(int item) => StringUtil.IntToString(item);

    protected override int Create(ReadOnlySpan<char> text) => int.Parse(text, CultureInfo.InvariantCulture);
}

public sealed class StringListTableColumn(AttributeDefinition<string[]> definition) : ListTableColumn<string>(definition)
{
    protected override string writeItem(string item) => item;

    protected override string Create(ReadOnlySpan<char> text) => text.ToString();
}

/// <summary>Stores the members' names. One that the program doesn't know any more reads as the member with the value 0.</summary>
public sealed class EnumListTableColumn<T>(AttributeDefinition<T[]> definition) : ListTableColumn<T>(definition)
    where T : struct, Enum
{
    protected override string writeItem(T item) => EnumUtil.GetName(item);

    protected override T Create(ReadOnlySpan<char> text) => EnumUtil.ParseOrDefault<T>(text.ToString());
}

/// <param name="definition">The attribute.</param>
/// <param name="create">Makes an identifier of the right kind.</param>
public sealed class IDListTableColumn<T>(AttributeDefinition<T[]> definition, Func<Guid, T> create) : ListTableColumn<T>(definition)
    where T : TypedID
{
    protected override string writeItem(T item) => item.ToString();

    protected override T Create(ReadOnlySpan<char> text) => create(Guid.Parse(text));
}
