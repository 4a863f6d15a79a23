/*
 * Gives a KeyValueTable of the caller's name the type INT.
 */
namespace vrk.core.sqlite;

public sealed class StringToIntTable(string tableName) : KeyValueTable(tableName, "INT");
