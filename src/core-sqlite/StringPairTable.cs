namespace vrk.core.sqlite;

public sealed class StringPairTable(string tableName) : KeyValueTable(tableName, "TEXT")
{
    public SimpleSQLiteCommand GetSelectAllCommand(SQLiteConnection? connection) =>
        new(check(connection), $"SELECT key, value FROM {TableName}");

    /// <summary>Takes a pattern in which "%" stands for any run of characters and "_" for one.</summary>
    public SimpleSQLiteCommand GetKeysMatchingKeyCommand(SQLiteConnection? connection) =>
        new(check(connection), $"SELECT key FROM {TableName} WHERE key LIKE ?");
}
