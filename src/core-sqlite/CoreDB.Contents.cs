namespace vrk.core.sqlite;

/// <remarks>What subclasses do with their tables.</remarks>
public abstract partial class CoreDB
{
    /// <summary>Hands the result of every command to the error handler.</summary>
    /// <returns>Whether it is a success.</returns>
    protected bool succeeds(SQLite3.Result result, string prefix)
    {
        ErrorHandler.HandleError(result, prefix);

        if (SQLite3.IsSuccess(result))
        {
            return true;
        }

        replaceLostTransaction();
        return false;
    }

    /// <summary>Deletes all rows.</summary>
    protected bool clear(Table table, string prefix)
    {
        using var command = table.GetClearCommand(conn);
        return succeeds(command.ExecuteNonQuery(), prefix);
    }

    protected Dictionary<string, string> readPairs(StringPairTable table, string prefix, out SQLite3.Result result)
    {
        var pairs = new Dictionary<string, string>();
        using var select = table.GetSelectAllCommand(conn);
        result = select.ExecuteQuery(pairs);
        succeeds(result, prefix);
        return pairs;
    }

    /// <summary>Adds or replaces pairs up to the first that fails.</summary>
    protected SQLite3.Result writePairs(StringPairTable table, IEnumerable<KeyValuePair<string, string>> pairs, string prefix)
    {
        var result = SQLite3.Result.OK;
        using var insert = table.GetInsertCommand(conn);

        foreach (var (key, value) in pairs)
        {
            insert.AddArguments(key, value);
            result = insert.ExecuteNonQuery();

            if (!succeeds(result, prefix))
            {
                break;
            }
        }

        return result;
    }
}
