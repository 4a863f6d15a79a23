using SQLitePCL;

namespace vantrel.server.storage;

/// <summary>The row at which a query stands; columns count from 0.</summary>
internal readonly struct Row(sqlite3_stmt query)
{
    public string Text(int column) => raw.sqlite3_column_text(query, column).utf8_to_string();

    public string? TextOrNone(int column) => raw.sqlite3_column_type(query, column) == raw.SQLITE_NULL ? null : Text(column);

    public long Number(int column) => raw.sqlite3_column_int64(query, column);

    public Guid ID(int column) => Guid.Parse(Text(column));

    public byte[] Bytes(int column) => raw.sqlite3_column_blob(query, column).ToArray();
}
