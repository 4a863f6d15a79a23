using vrk.core.archetypes;

namespace vrk.core.sqlite.archetypes;

/// <summary>
/// The table of all archetypes: the identifier, then a column for each attribute that is worth keeping. The game says which.
/// </summary>
public abstract class ArchetypeTable : Table
{
    public override int Version => 1;

    public override string TableName => "Archetypes";

    /// <summary>The columns in the order in which <see cref="Table.Fields"/> lists them after the identifier.</summary>
    public abstract IEnumerable<TableColumn> orderedTableColumns { get; }

    /// <summary>Null for an attribute that is not kept.</summary>
    public abstract TableColumn? getTableColumnForAttributeKey(int key);

    public ArchetypeSQLiteCommand GetSelectArchetypeCommand(SQLiteConnection? connection, IArchetypeFactory factory) =>
        GetSelectCommand(connection, factory, "WHERE id=?");

    public ArchetypeSQLiteCommand GetSelectAllCommand(SQLiteConnection? connection, IArchetypeFactory factory) =>
        GetSelectCommand(connection, factory, "");

    public SimpleSQLiteCommand GetAllArchetypeIDsCommand(SQLiteConnection? connection) =>
        new(check(connection), $"SELECT id FROM {TableName}");

    /// <summary>Selects whole archetypes.</summary>
    internal ArchetypeSQLiteCommand GetSelectCommand(SQLiteConnection? connection, IArchetypeFactory factory, string condition)
    {
        var command = new ArchetypeSQLiteCommand(check(connection), $"SELECT * FROM {TableName} {condition}", factory);
        command.SetParameterMapping(orderedTableColumns);
        return command;
    }

    /// <summary>Archetypes are written by <see cref="ArchetypeWriter"/>.</summary>
    protected override SimpleSQLiteCommand getInsertCommand(SQLiteConnection connection) => throw new NotImplementedException();

    protected override SimpleSQLiteCommand getSelectCommand(SQLiteConnection connection) =>
        new(connection, $"SELECT id FROM {TableName} WHERE id=?");

    protected override SimpleSQLiteCommand getExistsCommand(SQLiteConnection connection) =>
        new(connection, $"SELECT EXISTS(SELECT 1 FROM {TableName} WHERE id=? LIMIT 1)");

    protected override SimpleSQLiteCommand getDeleteCommand(SQLiteConnection connection) =>
        new(connection, $"DELETE FROM {TableName} WHERE id=?");
}
