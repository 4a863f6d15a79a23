/*
 * Keeps one SQLite table that maps a bundle's cache name to a timestamp. The select command is
 * made in initialize and lives until close, so reading needs an open database; insert and delete
 * commands are made for each call. BundleCache checks that the database is open, puts a
 * transaction around writes and logs the returned result.
 */
using vrk.core.sqlite;

namespace vrk.core.bundles.cache;

/// <summary>When each downloaded bundle was last needed, in seconds since the beginning of 1970.</summary>
public sealed class BundleCacheDB : CoreDB
{
    private readonly StringToInt64Table usageTimestampTable = new("UsageTimestamps");
    private IErrorHandler? errorHandler;
    private SimpleSQLiteCommand? selectAllUsageTimestamps;

    public override IErrorHandler ErrorHandler
    {
        // The default handler is made on first read, so one that was set earlier is used instead.
        get => errorHandler ??= new DefaultErrorHandler(this);
        set => errorHandler = value ?? throw new InvalidOperationException("Cannot set ErrorHandler to null");
    }

    protected override IReadOnlyList<Table> InitialTables => [usageTimestampTable];

    /// <summary>By the names that bundles are kept under.</summary>
    public Dictionary<string, long> GetUsageTimestamps(out SQLite3.Result result)
    {
        var timestamps = new Dictionary<string, long>();
        // The query fills the dictionary passed to it, so callers must look at the result to tell
        // a failure from an empty table.
        result = selectAllUsageTimestamps!.ExecuteQuery(timestamps);
        succeeds(result, "BundleCacheDB.GetCacheTimestamps");
        return timestamps;
    }

    /// <summary>Writes up to the first that fails.</summary>
    public SQLite3.Result SetUsageTimestamps(IReadOnlyDictionary<string, long> timestamps)
    {
        // One command serves all rows; each turn adds the key first, then the value.
        using var insert = usageTimestampTable.GetInsertCommand(conn);

        foreach (var (name, timestamp) in timestamps)
        {
            insert.AddArgument(name);
            insert.AddArgument(timestamp);

            if (insert.ExecuteNonQuery() is var result && !succeeds(result, "BundleCacheDB.SetCacheTimestamps"))
            {
                // Rows written before the failure are not undone here; BundleCache ends the
                // transaction either way.
                return result;
            }
        }

        return SQLite3.Result.OK;
    }

    /// <summary>Deletes up to the first that fails.</summary>
    public SQLite3.Result RemoveUsageTimestamps(IEnumerable<string> names)
    {
        using var delete = usageTimestampTable.GetDeleteCommand(conn);

        foreach (var name in names)
        {
            delete.AddArgument(name);

            if (delete.ExecuteNonQuery() is var result && !succeeds(result, "BundleCacheDB.RemoveCacheTimestamps"))
            {
                return result;
            }
        }

        // Also the answer for an empty sequence, where nothing is executed.
        return SQLite3.Result.OK;
    }

    protected override void initialize() =>
        selectAllUsageTimestamps = GetCommand($"select key, value from {usageTimestampTable.TableName}");

    protected override void close(bool cleanupManagedReferences)
    {
        // Null if initialize never ran.
        selectAllUsageTimestamps?.Dispose();
        selectAllUsageTimestamps = null;
    }
}
