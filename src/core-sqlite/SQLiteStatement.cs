using System.Buffers;
using System.Globalization;
using System.Text;

namespace vrk.core.sqlite;

/// <summary>
/// A command that is prepared once and can run often. Results are read row by row; until it is reset, a command that gives
/// rows keeps others from writing.
/// </summary>
public abstract unsafe class SQLiteStatement : IDisposable
{
    private readonly SQLiteConnection connection;
    private readonly nint statement;
    private readonly string name;
    private int paramIdx = 1;
    private char[] characters = [];
    private bool disposed;
    private bool reset = true;

    /// <param name="conn">The open database.</param>
    /// <param name="commandText">The whole text of one command.</param>
    /// <param name="name">How errors call it.</param>
    protected SQLiteStatement(SQLiteConnection conn, string commandText, string name)
    {
        connection = conn;
        this.name = name;
        statement = conn.Prepare(commandText);
    }

    /// <summary>Binds the next parameter. It stays bound when the command has run.</summary>
    public void AddArgument(string? value) => BindParameter(paramIdx++, value);

    public void AddArgument(int value) => BindParameter(paramIdx++, value);

    public void AddArgument(long value) => BindParameter(paramIdx++, value);

    /// <param name="index">Counted from 1.</param>
    /// <param name="value">Null for no value.</param>
    public void BindParameter(int index, string? value)
    {
        throwIfDisposed();

        if ((value is null ? SQLite3.BindNull(statement, index) : bindText(index, value)) is not SQLite3.Result.OK and var result)
        {
            throw notBound(result, invariant($"Unable to bind parameter {value} at {index}. SQLite Error {result}"));
        }
    }

    public void BindParameter(int index, int value) => BindParameter(index, (long)value);

    public void BindParameter(int index, long value)
    {
        throwIfDisposed();

        if (SQLite3.BindInt64(statement, index, value) is not SQLite3.Result.OK and var result)
        {
            throw notBound(result, invariant($"Unable to bind parameter {value} at {index} SQLite Error {result}"));
        }
    }

    /// <summary>Goes on to the next row.</summary>
    /// <returns>Whether there is one.</returns>
    public bool SingleStep(out SQLite3.Result result)
    {
        throwIfDisposed();
        reset = false;
        result = SQLite3.Step(statement);
        return result is SQLite3.Result.Row or SQLite3.Result.OK;
    }

    /// <summary>Makes the command ready to run again.</summary>
    /// <param name="queryStatus">How the run ended. If it failed, so does this, and puts the reason here.</param>
    public void Reset(ref SQLite3.Result queryStatus)
    {
        throwIfDisposed();
        paramIdx = 1;

        if (reset)
        {
            return;
        }

        reset = true;

        if (SQLite3.Reset(statement) is not SQLite3.Result.OK and var result)
        {
            Log.Error($"Cannot reset {name}, returned status {result} ({connection.ErrorMessage})");
            queryStatus = result;
        }
    }

    public void Dispose()
    {
        if (!disposed && connection.IsOpen)
        {
            SQLite3.Finalize(statement);
        }

        disposed = true;
    }

    public override string ToString() => invariant(
        $"connHandle:{connection.Handle},stmt:{statement},paramIdx:{paramIdx},disposed:{disposed},reset:{reset}");

    /// <summary>Lets go of all bound values.</summary>
    internal void ClearArguments()
    {
        throwIfDisposed();
        SQLite3.ClearBindings(statement);
    }

    /// <summary>The current row's text in a column, counted from 0. Numbers come as their decimal texts.</summary>
    protected string? textAt(int column)
    {
        var text = SQLite3.ColumnText(statement, column);
        return text is null ? null : Encoding.UTF8.GetString(text, SQLite3.ColumnBytes(statement, column));
    }

    /// <summary>The same text, but only until the next one is asked for. Empty also for no value.</summary>
    protected ReadOnlySpan<char> charactersAt(int column)
    {
        var text = SQLite3.ColumnText(statement, column);

        if (text is null)
        {
            return default;
        }

        var length = SQLite3.ColumnBytes(statement, column);

        if (length > characters.Length)
        {
            characters = new char[length * 2];
        }

        return characters.AsSpan(0, Encoding.UTF8.GetChars(new ReadOnlySpan<byte>(text, length), characters));
    }

    /// <summary>0 for no value.</summary>
    protected int intAt(int column) => SQLite3.ColumnInt(statement, column);

    /// <inheritdoc cref="intAt"/>
    protected long longAt(int column) => SQLite3.ColumnInt64(statement, column);

    private static string invariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    private SQLite3.Result bindText(int index, string value)
    {
        var bytes = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetMaxByteCount(value.Length));

        try
        {
            fixed (byte* start = bytes)
            {
                return SQLite3.BindText(statement, index, start, Encoding.UTF8.GetBytes(value, bytes), -1);
            }
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(bytes);
        }
    }

    private SQLiteException notBound(SQLite3.Result result, string message)
    {
        Reset(ref result);
        return new SQLiteException(result, message);
    }

    private void throwIfDisposed()
    {
        if (disposed || !connection.IsOpen)
        {
            throw new ObjectDisposedException(name);
        }
    }
}
