using System.Runtime.InteropServices;

namespace vrk.core.sqlite;

/// <summary>
/// An open database. One thread at a time may use it. Its commands end with it, also those that nobody disposed.
/// </summary>
public sealed class SQLiteConnection : IDisposable
{
    /// <summary>How many milliseconds a command waits for others who are at work in the file. The game stands still meanwhile.</summary>
    private const int longestWait = 5000;

    private nint handle;

    /// <summary>Opens a database file, and makes it if there is none.</summary>
    public SQLiteConnection(string databasePath, bool readOnly)
    {
        if (readOnly)
        {
            throw new NotSupportedException("Opening a DB in read-only mode is not supported on this platform!");
        }

        const SQLite3.OpenWays ways = SQLite3.OpenWays.ReadWrite | SQLite3.OpenWays.Create | SQLite3.OpenWays.MultiThread;
        var result = SQLite3.Open(databasePath, out handle, ways, 0);

        if (result != SQLite3.Result.OK)
        {
            Dispose();
            throw new SQLiteException(result, $"Unable to open database connection; result: {result}");
        }

        WaitAtMost(longestWait);
    }

    ~SQLiteConnection() => close();

    public bool IsOpen => handle != 0;

    internal nint Handle => handle;

    /// <summary>Whether a transaction runs. The library ends one by itself when the disk is full, for example.</summary>
    public bool IsInTransaction => IsOpen && SQLite3.IsOutsideTransaction(handle) == 0;

    /// <summary>What went wrong last.</summary>
    public unsafe string ErrorMessage => Marshal.PtrToStringUTF8((nint)SQLite3.ErrorMessage(handle)) ?? "";

    public void Dispose()
    {
        close();
        GC.SuppressFinalize(this);
    }

    /// <summary>How long a command waits for others before it answers that the database is busy.</summary>
    internal void WaitAtMost(int milliseconds) => SQLite3.SetBusyTimeout(handle, milliseconds);

    internal nint Prepare(string text)
    {
        ObjectDisposedException.ThrowIf(!IsOpen, this);
        var result = SQLite3.Prepare(handle, text, -1, out var statement, 0);
        return result == SQLite3.Result.OK ? statement : throw new SQLiteException(result, ErrorMessage);
    }

    private void close()
    {
        if (!IsOpen)
        {
            return;
        }

        for (var command = SQLite3.NextStatement(handle, 0); command != 0; command = SQLite3.NextStatement(handle, 0))
        {
            SQLite3.Finalize(command);
        }

        var result = SQLite3.Close(handle);
        handle = 0;

        if (result != SQLite3.Result.OK)
        {
            Log.Error($"SQLiteConnection - Close failed with result {result}");
        }
    }
}
