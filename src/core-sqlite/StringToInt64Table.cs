/*
 * Gives a KeyValueTable of the caller's name the type BIGINT.
 */
namespace vrk.core.sqlite;

public sealed class StringToInt64Table(string tableName) : KeyValueTable(tableName, "BIGINT");
