/*
 * Describes a wide table of archetypes and makes cards to fill it. makeAttribute pairs a column
 * with a function that makes a value for it, and the static list of these pairs serves both sides:
 * the table takes its columns from it, MakeCard its values. Keys run without a gap from firstKey,
 * so the place of a column in the list is its key less firstKey.
 */
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.sqlite;
using vrk.core.sqlite.archetypes;

namespace vantrel.benchmarks.database;

/// <summary>As many columns as the game's own table has, of the same kinds. A card has values in a quarter of them.</summary>
internal sealed class CardTable : ArchetypeTable, IArchetypeFactory
{
    public const int Columns = 87;

    private const int firstKey = 10_000;
    private const int filledEvery = 4;

    private static readonly (TableColumn Column, Func<int, BaseAttribute> Make)[] attributes =
        [.. Enumerable.Range(firstKey, Columns).Select(makeAttribute)];

    private readonly TableColumn[] columns = Array.ConvertAll(attributes, static attribute => attribute.Column);

    public override string Fields =>
        "id TEXT NOT NULL PRIMARY KEY" + string.Concat(columns.Select(column => $", \"{column.AttributeEnum}\" {column.SQLType}"));

    public override IEnumerable<TableColumn> orderedTableColumns => columns;

    /// <summary>
    /// Fills the places 0, 4, 8 and so on up to 84, which makes 22 of 87. The same number gives the
    /// same texts and numbers again, but new IDs.
    /// </summary>
    public static ArchetypeComponent MakeCard(int number) => new(
        new ArchetypeID(Guid.NewGuid()),
        MutableAttributes.Adopt([.. attributes.Where((_, i) => i % filledEvery == 0).Select(attribute => attribute.Make(number))]));

    /// <summary>
    /// Keys from 10000 to 10086 have a column; one below or above gives null instead of an
    /// exception.
    /// </summary>
    public override TableColumn? getTableColumnForAttributeKey(int key) => columns.ElementAtOrDefault(key - firstKey);

    public ArchetypeComponent Create(ArchetypeID archetypeID, MutableAttributes attributes) => new(archetypeID, attributes);

    /// <summary>Of twelve columns three hold numbers, two yes or no, two plain texts, and one each of the other kinds.</summary>
    private static (TableColumn Column, Func<int, BaseAttribute> Make) makeAttribute(int key)
    {
        // The division gives four neighbouring keys the same kind, and MakeCard fills the first of
        // them, so the filled columns go through the kinds in turn. Key 10000 gives 2500 % 12 = 4,
        // a flag, and 10004 gives 5, a text. With key % 12 alone the filled ones would be of three
        // kinds. This needs firstKey to be a multiple of filledEvery.
        switch (key / filledEvery % 12)
        {
            case 0 or 1 or 2:
                var number = new AttributeDefinition<int?>(key);
                return (new IntColumn(number), card => number.Factory(card % 400));
            case 3 or 4:
                var flag = new AttributeDefinition<bool?>(key);
                return (new BoolTableColumn(flag), card => flag.Factory(card % 2 == 0));
            case 5 or 6:
                var text = new AttributeDefinition<string>(key);
                return (new TextColumn(text), card => text.Factory($"Cards/Pictures/{card}"));
            case 7:
                var name = new AttributeDefinition<LocalizableText>(key);
                return (new LocalizableTextColumn(name), card => name.Factory(new LocalizableText($"card.{card}.name")));
            case 8:
                var id = new AttributeDefinition<ArchetypeID>(key);
                return (new IDColumn(id), _ => id.Factory(new ArchetypeID(Guid.NewGuid())));
            case 9:
                var ids = new AttributeDefinition<ArchetypeID[]>(key);
                return (
                    new IDListTableColumn<ArchetypeID>(ids, static id => new ArchetypeID(id)),
                    _ => ids.Factory([new ArchetypeID(Guid.NewGuid()), new ArchetypeID(Guid.NewGuid())]));
            case 10:
                var tags = new AttributeDefinition<string[]>(key);
                return (new StringListTableColumn(tags), card => tags.Factory(["Soldier", $"Tag{card % 50}"]));
            default:
                var days = new AttributeDefinition<DayOfWeek[]>(key);
                return (new EnumListTableColumn<DayOfWeek>(days), card => days.Factory([(DayOfWeek)(card % 7)]));
        }
    }
}
