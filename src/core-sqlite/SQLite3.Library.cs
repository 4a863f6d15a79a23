using System.Runtime.InteropServices;

namespace vrk.core.sqlite;

/// <remarks>
/// The functions are called directly: tables of tens of thousands of rows are read while the player waits, with a call or
/// two for every value.
/// </remarks>
public static unsafe partial class SQLite3
{
    private const string library = "e_sqlite3";

    /// <summary>How a database is opened.</summary>
    [Flags]
    internal enum OpenWays
    {
        ReadWrite = 0x2,
        Create = 0x4,

        /// <summary>
        /// One thread at a time uses the connection, and no locks are taken for it. It is said for each connection, since
        /// the library belongs to the whole process: other games and the local server use it too.
        /// </summary>
        MultiThread = 0x8000,
    }

    [LibraryImport(library, EntryPoint = "sqlite3_open_v2", StringMarshalling = StringMarshalling.Utf8)]
    internal static partial Result Open(string path, out nint connection, OpenWays ways, nint system);

    [LibraryImport(library, EntryPoint = "sqlite3_close_v2")]
    internal static partial Result Close(nint connection);

    [LibraryImport(library, EntryPoint = "sqlite3_busy_timeout")]
    internal static partial Result SetBusyTimeout(nint connection, int milliseconds);

    [LibraryImport(library, EntryPoint = "sqlite3_errmsg")]
    internal static partial byte* ErrorMessage(nint connection);

    [LibraryImport(library, EntryPoint = "sqlite3_get_autocommit")]
    internal static partial int IsOutsideTransaction(nint connection);

    [LibraryImport(library, EntryPoint = "sqlite3_prepare_v2", StringMarshalling = StringMarshalling.Utf8)]
    internal static partial Result Prepare(nint connection, string text, int length, out nint statement, nint rest);

    [LibraryImport(library, EntryPoint = "sqlite3_next_stmt")]
    internal static partial nint NextStatement(nint connection, nint previous);

    [LibraryImport(library, EntryPoint = "sqlite3_step")]
    internal static partial Result Step(nint statement);

    [LibraryImport(library, EntryPoint = "sqlite3_reset")]
    internal static partial Result Reset(nint statement);

    [LibraryImport(library, EntryPoint = "sqlite3_finalize")]
    internal static partial Result Finalize(nint statement);

    [LibraryImport(library, EntryPoint = "sqlite3_clear_bindings")]
    internal static partial Result ClearBindings(nint statement);

    [LibraryImport(library, EntryPoint = "sqlite3_bind_null")]
    internal static partial Result BindNull(nint statement, int index);

    /// <param name="release">-1 has the library copy the text.</param>
    [LibraryImport(library, EntryPoint = "sqlite3_bind_text")]
    internal static partial Result BindText(nint statement, int index, byte* text, int length, nint release);

    [LibraryImport(library, EntryPoint = "sqlite3_bind_int64")]
    internal static partial Result BindInt64(nint statement, int index, long value);

    /// <summary>Null for no value.</summary>
    [LibraryImport(library, EntryPoint = "sqlite3_column_text")]
    internal static partial byte* ColumnText(nint statement, int column);

    /// <summary>The length of what <see cref="ColumnText"/> gave.</summary>
    [LibraryImport(library, EntryPoint = "sqlite3_column_bytes")]
    internal static partial int ColumnBytes(nint statement, int column);

    [LibraryImport(library, EntryPoint = "sqlite3_column_int")]
    internal static partial int ColumnInt(nint statement, int column);

    [LibraryImport(library, EntryPoint = "sqlite3_column_int64")]
    internal static partial long ColumnInt64(nint statement, int column);
}
