/*
 * Reads typed values from the current row of a SQLite query. Text that can't become an identifier
 * or an object ends in an UnreadableException that carries what is stored.
 */
using System.Text.Json;
using SQLitePCL;
using vantrel.server.wire;

namespace vantrel.server.storage;

/// <summary>The row at which a query stands; columns count from 0.</summary>
internal readonly struct Row(sqlite3_stmt query)
{
    public string Text(int column) => raw.sqlite3_column_text(query, column).utf8_to_string();

    public string? TextOrNone(int column) => raw.sqlite3_column_type(query, column) == raw.SQLITE_NULL ? null : Text(column);

    public long Number(int column) => raw.sqlite3_column_int64(query, column);

    public Guid ID(int column) =>
        Guid.TryParse(Text(column), out var id) ? id : throw new UnreadableException(Text(column), new FormatException("This is no identifier."));

    /// <summary>A thing that was stored as JSON.</summary>
    public T Thing<T>(int column)
    {
        var text = Text(column);

        try
        {
            // JSON that says only null parses without a fault, so it is refused here, within the
            // try, and gets wrapped like the others.
            return JsonSerializer.Deserialize<T>(text, Json.Stored) ?? throw new JsonException("There is nothing.");
        }
        catch (Exception fault)
        {
            throw new UnreadableException(text, fault);
        }
    }

    /// <summary>
    /// SQLite's own memory holds only until the query moves on, hence the copy.
    /// </summary>
    public byte[] Bytes(int column) => raw.sqlite3_column_blob(query, column).ToArray();
}
