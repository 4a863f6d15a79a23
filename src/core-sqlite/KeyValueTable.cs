/*
 * Builds the schema and the insert, select, exists and delete commands from the table name and
 * value type given to the constructor. Both go into the SQL as they stand, while keys and values
 * are bound as parameters.
 */
namespace vrk.core.sqlite;

/// <summary>A table that gives each key one value. Its commands take the key first, then the value.</summary>
public abstract class KeyValueTable(string tableName, string valueType) : Table
{
    public override int Version => 1;

    public sealed override string TableName { get; } = tableName;

    public sealed override string Fields { get; } = $"key TEXT NOT NULL PRIMARY KEY, value {valueType} NOT NULL";

    /// <summary>
    /// The primary key makes an insert with a known key replace that row.
    /// </summary>
    protected sealed override SimpleSQLiteCommand getInsertCommand(SQLiteConnection connection) =>
        new(connection, $"INSERT OR REPLACE INTO {TableName} (key, value) VALUES (?, ?)");

    protected sealed override SimpleSQLiteCommand getSelectCommand(SQLiteConnection connection) =>
        new(connection, $"SELECT value FROM {TableName} WHERE key=?");

    /// <summary>
    /// Gives one row either way, holding 1 or 0.
    /// </summary>
    protected sealed override SimpleSQLiteCommand getExistsCommand(SQLiteConnection connection) =>
        new(connection, $"SELECT EXISTS(SELECT 1 FROM {TableName} WHERE key=? LIMIT 1)");

    protected sealed override SimpleSQLiteCommand getDeleteCommand(SQLiteConnection connection) =>
        new(connection, $"DELETE FROM {TableName} WHERE key=?");
}
