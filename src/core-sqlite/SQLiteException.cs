/*
 * Carries the SQLite result, so that a handler can tell failures apart.
 */
namespace vrk.core.sqlite;

public sealed class SQLiteException(SQLite3.Result result, string message) : Exception(message)
{
    public SQLite3.Result Result { get; } = result;
}
