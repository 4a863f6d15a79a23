/*
 * Describes to ArchetypeDB how a test archetype is laid out in SQLite, and builds the components
 * from what is read. The columns are named after the attribute keys, and the same object acts as
 * table and factory.
 */
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.sqlite.archetypes;

namespace vrk.core.sqlite.tests.archetypes;

/// <summary>Keeps three attributes of a card and none of the others.</summary>
internal sealed class CardTable(int version = 1) : ArchetypeTable, IArchetypeFactory
{
    public static readonly AttributeDefinition<string[]> Tags = new(10);
    public static readonly AttributeDefinition<int?> Health = new(20);
    public static readonly AttributeDefinition<DayOfWeek[]> Days = new(30);
    public static readonly AttributeDefinition<string> NotKept = new(40);

    /// <summary>
    /// Follows the order of the columns after id in Fields; a new attribute needs an entry in both.
    /// </summary>
    private readonly TableColumn[] columns =
        [new StringListTableColumn(Tags), new IntColumn(Health), new EnumListTableColumn<DayOfWeek>(Days)];

    public override int Version { get; } = version;

    public override string Fields => """id TEXT NOT NULL PRIMARY KEY, "10" TEXT, "20" INTEGER, "30" TEXT""";

    public override IEnumerable<TableColumn> orderedTableColumns => columns;

    /// <summary>
    /// Gives null for a key without a column, such as 40.
    /// </summary>
    public override TableColumn? getTableColumnForAttributeKey(int key) =>
        Array.Find(columns, column => column.AttributeEnum == key);

    public ArchetypeComponent Create(ArchetypeID archetypeID, MutableAttributes attributes) => new(archetypeID, attributes);
}
