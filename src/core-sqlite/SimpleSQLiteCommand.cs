namespace vrk.core.sqlite;

/// <summary>A prepared command whose results are plain values, lists or maps.</summary>
public class SimpleSQLiteCommand(SQLiteConnection conn, string commandText)
    : SQLiteStatement(conn, commandText, nameof(SimpleSQLiteCommand))
{
    public void AddArguments(string? first, string? second)
    {
        AddArgument(first);
        AddArgument(second);
    }

    public void AddArguments(string? first, long second)
    {
        AddArgument(first);
        AddArgument(second);
    }

    public void AddArguments(IReadOnlyList<string?> values)
    {
        foreach (var value in values)
        {
            AddArgument(value);
        }
    }

    public void AddArguments(IReadOnlyList<int> values)
    {
        foreach (var value in values)
        {
            AddArgument(value);
        }
    }

    /// <summary>Runs the command to its end.</summary>
    public SQLite3.Result ExecuteNonQuery() => run(0, static (_, _) => { });

    /// <summary>Reads the first column of the last row. Without a row there is no value.</summary>
    public SQLite3.Result ExecuteQuery(out string? value)
    {
        value = null;
        SQLite3.Result result;

        while (SingleStep(out result))
        {
            value = textAt(0);
        }

        Reset(ref result);
        return result;
    }

    /// <inheritdoc cref="ExecuteQuery(out string?)"/>
    public SQLite3.Result ExecuteQuery(out int value)
    {
        var result = ExecuteQuery(out long whole);
        value = (int)whole;
        return result;
    }

    /// <inheritdoc cref="ExecuteQuery(out string?)"/>
    public SQLite3.Result ExecuteQuery(out long value)
    {
        value = 0;
        SQLite3.Result result;

        while (SingleStep(out result))
        {
            value = longAt(0);
        }

        Reset(ref result);
        return result;
    }

    /// <summary>Adds the first column of each row. No value reads as an empty text.</summary>
    public SQLite3.Result ExecuteQuery(ICollection<string> resultList)
    {
        ArgumentNullException.ThrowIfNull(resultList);
        return run(resultList, static (row, list) => list.Add(row.textAt(0) ?? ""));
    }

    /// <inheritdoc cref="ExecuteQuery(ICollection{string})"/>
    public SQLite3.Result ExecuteQuery(ICollection<int> resultList)
    {
        ArgumentNullException.ThrowIfNull(resultList);
        return run(resultList, static (row, list) => list.Add(row.intAt(0)));
    }

    /// <summary>Reads the first two columns of each row. Of rows with the same key the last one counts.</summary>
    public SQLite3.Result ExecuteQuery(IDictionary<string, int> map)
    {
        ArgumentNullException.ThrowIfNull(map);
        return run(map, static (row, map) => map[row.textAt(0) ?? ""] = row.intAt(1));
    }

    /// <inheritdoc cref="ExecuteQuery(IDictionary{string, int})"/>
    public SQLite3.Result ExecuteQuery(IDictionary<string, long> map)
    {
        ArgumentNullException.ThrowIfNull(map);
        return run(map, static (row, map) => map[row.textAt(0) ?? ""] = row.longAt(1));
    }

    /// <summary>Reads the first two columns of each row. Two rows with the same key are an error.</summary>
    public SQLite3.Result ExecuteQuery(IDictionary<string, string> map)
    {
        ArgumentNullException.ThrowIfNull(map);
        return run(map, static (row, map) => map.Add(row.textAt(0) ?? "", row.textAt(1) ?? ""));
    }

    /// <inheritdoc cref="ExecuteQuery(IDictionary{string, string})"/>
    public SQLite3.Result ExecuteQuery(IDictionary<int, string> map)
    {
        ArgumentNullException.ThrowIfNull(map);
        return run(map, static (row, map) => map.Add(row.intAt(0), row.textAt(1) ?? ""));
    }

    private SQLite3.Result run<T>(T into, Action<SimpleSQLiteCommand, T> readRow)
    {
        var result = SQLite3.Result.OK;

        try
        {
            while (SingleStep(out result))
            {
                readRow(this, into);
            }
        }
        finally
        {
            Reset(ref result);
        }

        return result;
    }
}
