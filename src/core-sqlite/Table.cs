using System.Diagnostics.CodeAnalysis;

namespace vrk.core.sqlite;

/// <summary>What a table looks like. Whoever receives a command disposes it.</summary>
public abstract class Table
{
    /// <summary>Raise it with every change of the columns: a table that was built with another version is built anew, empty.</summary>
    public abstract int Version { get; }

    public abstract string TableName { get; }

    /// <summary>The columns as the command that creates the table lists them.</summary>
    public abstract string Fields { get; }

    /// <summary>Whole commands that run once the table is there.</summary>
    public virtual IReadOnlyList<string> Indexes => [];

    public SimpleSQLiteCommand GetInsertCommand(SQLiteConnection? connection) => getInsertCommand(check(connection));

    public SimpleSQLiteCommand GetSelectCommand(SQLiteConnection? connection) => getSelectCommand(check(connection));

    public SimpleSQLiteCommand GetExistsCommand(SQLiteConnection? connection) => getExistsCommand(check(connection));

    public SimpleSQLiteCommand GetDeleteCommand(SQLiteConnection? connection) => getDeleteCommand(check(connection));

    /// <summary>Deletes all rows.</summary>
    public SimpleSQLiteCommand GetClearCommand(SQLiteConnection? connection) => new(check(connection), $"DELETE FROM {TableName}");

    protected abstract SimpleSQLiteCommand getInsertCommand(SQLiteConnection connection);

    protected abstract SimpleSQLiteCommand getSelectCommand(SQLiteConnection connection);

    protected abstract SimpleSQLiteCommand getExistsCommand(SQLiteConnection connection);

    protected abstract SimpleSQLiteCommand getDeleteCommand(SQLiteConnection connection);

    private protected static SQLiteConnection check([NotNull] SQLiteConnection? connection) =>
        connection ?? throw new InvalidOperationException("Connection not initialized");
}
