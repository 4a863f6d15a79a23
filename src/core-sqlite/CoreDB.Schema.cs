using vrk.core.application;

namespace vrk.core.sqlite;

/// <remarks>The tables, and the table that says with which version each was built.</remarks>
public abstract partial class CoreDB
{
    /// <summary>Makes sure that a table is there in its present version. One of another version loses its rows.</summary>
    public void AddTable(Table table)
    {
        if (!isCurrent(table))
        {
            RebuildTable(table);
        }
    }

    /// <summary>Makes a table anew, empty.</summary>
    public void RebuildTable(Table table)
    {
        DropTable(table);
        run($"CREATE TABLE {table.TableName} ({table.Fields});");

        using (var insert = tableVersions.GetInsertCommand(conn))
        {
            insert.AddArguments(table.TableName, table.Version);
            demand(insert.ExecuteNonQuery(), "CoreDB.RebuildTable");
        }

        foreach (var index in table.Indexes)
        {
            if (index.Length > 0)
            {
                Log.Info($"Creating indexes {index}");
                run(index);
            }
        }

        onTableRebuilt(table);
    }

    public void DropTable(Table table)
    {
        run($"DROP TABLE IF EXISTS {table.TableName}");

        if (table != tableVersions)
        {
            using var delete = tableVersions.GetDeleteCommand(conn);
            delete.AddArgument(table.TableName);
            demand(delete.ExecuteNonQuery(), "CoreDB.DropTable");
        }
    }

    /// <summary>A table has just been made anew.</summary>
    protected virtual void onTableRebuilt(Table table)
    {
    }

    private void connect(string path)
    {
        conn = new SQLiteConnection(path, ReadOnly);

        if (useExclusiveMode && VRKApplication.isMobilePlatform)
        {
            configure("locking_mode", "EXCLUSIVE");
        }

        configure("journal_mode", "DELETE");

        // A file that a power cut damages is found out at the next start and built anew.
        configure("synchronous", "OFF");
        configure("temp_store", "MEMORY");
    }

    private void configure(string pragma, string value) =>
        demand(ExecutePragma(pragma, value), $"CoreDB.createConnection, ExecutePragma for {pragma}");

    /// <summary>Brings the tables up to date, all or none, and has the subclass prepare its commands.</summary>
    /// <returns>False if other clients may rely on the tables as they are.</returns>
    private bool prepare()
    {
        if (!isCurrent(tableVersions) || !InitialTables.All(isCurrent))
        {
            if (file is { IsSole: false })
            {
                return false;
            }

            demand(begin(), "CoreDB.BeginTransaction");
            AddTable(tableVersions);

            foreach (var table in InitialTables)
            {
                AddTable(table);
            }

            demand(ExecutePragma("user_version", StringUtil.IntToString(schemaVersion)), "CoreDB.Init, ExecutePragma for user_version");
            demand(commit(), "CoreDB.EndTransaction");
        }

        initialize();
        return true;
    }

    private bool isCurrent(Table table)
    {
        using var count = GetCommand("SELECT COUNT(*) FROM sqlite_master WHERE type='table' AND name=?");
        count.AddArgument(table.TableName);
        demand(count.ExecuteQuery(out int tables), "CoreDB.AddTable");

        if (tables == 0)
        {
            return false;
        }

        using var select = tableVersions.GetSelectCommand(conn);
        select.AddArgument(table.TableName);
        demand(select.ExecuteQuery(out int version), "CoreDB.AddTable");
        return version == table.Version;
    }

    private void run(string commandText)
    {
        using var command = GetCommand(commandText);
        demand(command.ExecuteNonQuery(), commandText);
    }

    private void demand(SQLite3.Result result, string prefix)
    {
        if (!SQLite3.IsSuccess(result))
        {
            throw new SQLiteException(result, $"{prefix} - {result} ({GetLastErrorMessage()})");
        }
    }
}
