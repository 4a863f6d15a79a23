/*
 * Checks how attribute values are turned into the text that a database column stores, and back
 * again. One table of columns, values and texts drives the test in both directions. The last test
 * covers ListText by itself, which has to join items so that they can be split again even when
 * they hold the separator.
 */
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vrk.core.sqlite.tests;

public sealed class ColumnTests
{
    private const string id = "0f8fad5b-d9cb-469f-a165-70867728950e";

    private static readonly AttributeDefinition<bool?> flag = new(1);
    private static readonly AttributeDefinition<int?> number = new(2);
    private static readonly AttributeDefinition<LocalizableText> text = new(3);
    private static readonly AttributeDefinition<int[]> numbers = new(4);
    private static readonly AttributeDefinition<string[]> texts = new(5);
    private static readonly AttributeDefinition<DayOfWeek[]> days = new(6);
    private static readonly AttributeDefinition<ArchetypeID[]> ids = new(7);

    /// <summary>
    /// Null means that nothing is stored. An empty list and a list holding one empty text both end
    /// up so, because joining them gives no text at all, while an empty item between others is
    /// kept, as in a,,b.
    /// </summary>
    public static TheoryData<TableColumn, BaseAttribute, string?> Stored => new()
    {
        { new BoolTableColumn(flag), flag.Factory(false), "False" },
        { new BoolTableColumn(flag), flag.Factory(), null },
        { new IntColumn(number), number.Factory(-70000), "-70000" },
        { new LocalizableTextColumn(text), text.Factory(new LocalizableText("card.name")), "card.name" },
        { new IntListTableColumn(numbers), numbers.Factory([3, 1, 2]), "3,1,2" },
        { new IntListTableColumn(numbers), numbers.Factory([]), null },
        { new StringListTableColumn(texts), texts.Factory(["a", "", "b"]), "a,,b" },
        { new StringListTableColumn(texts), texts.Factory([""]), null },
        { new EnumListTableColumn<DayOfWeek>(days), days.Factory([DayOfWeek.Friday, DayOfWeek.Monday]), "Friday,Monday" },
        { new IDListTableColumn<ArchetypeID>(ids, static id => new ArchetypeID(id)), ids.Factory([new ArchetypeID(id)]), id },
    };

    [Theory]
    [MemberData(nameof(Stored))]
    public void Values_HaveTheirTexts(TableColumn column, BaseAttribute attribute, string? stored)
    {
        Assert.Equal(stored, column.ValueToString(attribute));

        // Null has no text to read, so those rows are checked in one direction only.
        if (stored is not null)
        {
            var back = column.SQLToValue(stored);
            Assert.Equal(attribute.Name, back.Name);
            // Lists are read into new arrays, so their contents are compared and not the objects.
            Assert.Equivalent(attribute.ObjectValue, back.ObjectValue);
        }
    }

    [Fact]
    public void UnknownTexts_ReadAsTheLeastValue()
    {
        // Case matters: false is written as False, and true in small letters does not read as
        // true.
        Assert.Equal(false, new BoolTableColumn(flag).SQLToValue("true").ObjectValue);
        // An unknown name becomes the value 0, which is Sunday, instead of throwing.
        Assert.Equal([DayOfWeek.Sunday], (DayOfWeek[]?)new EnumListTableColumn<DayOfWeek>(days).SQLToValue("Doomsday").ObjectValue);
    }

    [Theory]
    [InlineData("Fire, walk with me", "plain")]
    [InlineData(",", ",,", "")]
    [InlineData("a\u001A,b", "\u001A0", "\u001A1,\u001A")]
    public void Items_ComeBackWholeWhateverTheyHold(params string[] items)
    {
        foreach (var separator in ",;")
        {
            // Puts the separator in use into the items, so the round with ; tests Fire; walk with
            // me.
            var given = Array.ConvertAll(items, item => item.Replace(',', separator));
            Assert.Equal(given, ListText.Split(separator, ListText.Join(separator, given), static item => item.ToString()));
        }
    }
}
