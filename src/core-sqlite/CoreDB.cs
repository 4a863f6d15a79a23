using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using vrk.core.diagnostics;

namespace vrk.core.sqlite;

/// <summary>
/// A database on this device. A subclass gives it tables and prepares its commands when they are there. What it holds can
/// be had again from elsewhere: a file that is damaged or out of date is replaced, and where there can be no file the
/// database lives in memory for this run.
/// <para>
/// Used by one thread at a time. Work that may take long can be done on another than the main thread if it holds
/// <see cref="atWork"/>: memory can run short and the game can end meanwhile.
/// </para>
/// </summary>
public abstract partial class CoreDB : IDisposable
{
    public const string InMemoryDbPath = ":memory:";

    protected readonly Lock atWork = new();

    private readonly StringToIntTable tableVersions = new("TableVersions");
    private DatabaseFile? file;
    private MemoryWatchdog? watchdog;
    private bool useExclusiveMode;

    public IDatabaseConfig? Config { get; private set; }

    /// <summary>Whether the database is open and ready.</summary>
    public virtual bool Initialized { get; private set; }

    public bool ReadOnly { get; private set; }

    public abstract IErrorHandler ErrorHandler { get; set; }

    /// <summary>Null while the database is closed.</summary>
    protected SQLiteConnection? conn { get; private set; }

    /// <summary>The tables beside the one that keeps their versions.</summary>
    protected virtual IReadOnlyList<Table> InitialTables => [];

    /// <summary>The version that a file says it has. It covers how this class itself keeps its books.</summary>
    private int schemaVersion => (Config?.SchemaVersion ?? 0) + tableVersions.Version;

    /// <summary>Makes a command, which the caller disposes.</summary>
    public SimpleSQLiteCommand GetCommand(string commandText)
    {
        throwIfClosed();
        return new SimpleSQLiteCommand(conn, commandText);
    }

    /// <summary>Sets a property of the connection or the file.</summary>
    public SQLite3.Result ExecutePragma(string name, string value)
    {
        var result = runPragma($"PRAGMA {name}={value}", out _);

        if (!SQLite3.IsSuccess(result))
        {
            Log.Warning($"Unable to set PRAGMA {name} to {value}");
        }

        return result;
    }

    public SQLite3.Result ExecutePragma(string name)
    {
        var result = runPragma($"PRAGMA {name}", out _);

        if (!SQLite3.IsSuccess(result))
        {
            Log.Warning($"Failed to run PRAGMA {name}");
        }

        return result;
    }

    public string? GetPragma(string name)
    {
        runPragma($"PRAGMA {name}", out var value);
        return value;
    }

    public void PrintPragma(string name) => Log.Info($"PRAMGA {name} set to {GetPragma(name)}");

    /// <summary>What went wrong last, in the library's words.</summary>
    public string GetLastErrorMessage() => conn?.ErrorMessage ?? "";

    public void Dispose() => Close(cleanUpManagedReferences: true);

    /// <summary>Closes the database. A transaction that still runs is rolled back. It can be opened again.</summary>
    public void Close(bool cleanUpManagedReferences)
    {
        lock (atWork)
        {
            disconnect(cleanUpManagedReferences);
            file?.Dispose();
            file = null;
            Initialized = false;
        }

        if (cleanUpManagedReferences && watchdog.Exists())
        {
            watchdog.OnMemoryWarningResolution -= FreeMemory;
            watchdog = null;
        }
    }

    /// <summary>Closes the database and deletes its file, unless another client uses it.</summary>
    public virtual void CloseAndDelete()
    {
        Close(cleanUpManagedReferences: true);

        if (Config is not { DbPath: not InMemoryDbPath and var path } || !File.Exists(path))
        {
            return;
        }

        using var file = new DatabaseFile(path);

        try
        {
            if (file.ClaimAlone())
            {
                file.Delete();
            }
            else
            {
                Log.Warning($"{path} is in use by another client and is not deleted.");
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"Config:{Config},conn:{conn},tableVersions:{tableVersions},Initialized:{Initialized},ReadOnly:{ReadOnly},inTransaction:{inTransaction}");

    /// <summary>The tables are there and the subclass prepares its commands.</summary>
    protected abstract void initialize();

    /// <summary>The connection is about to close. What <see cref="initialize"/> made is disposed here, as far as it got.</summary>
    protected virtual void close(bool cleanupManagedReferences)
    {
    }

    [MemberNotNull(nameof(conn))]
    private protected void throwIfClosed()
    {
        if (conn is null)
        {
            throw new InvalidOperationException("Connection not initialized");
        }
    }

    private void disconnect(bool cleanUpManagedReferences = true)
    {
        close(cleanUpManagedReferences);
        beginTransaction?.Dispose();
        commitTransaction?.Dispose();
        conn?.Dispose();
        beginTransaction = commitTransaction = null;
        conn = null;
        inTransaction = hasLostTransaction = false;
    }

    private SQLite3.Result runPragma(string text, out string? value)
    {
        throwIfClosed();
        value = null;

        try
        {
            using var command = new SimpleSQLiteCommand(conn, text);
            return command.ExecuteQuery(out value);
        }
        catch (SQLiteException failure)
        {
            return failure.Result;
        }
    }
}
