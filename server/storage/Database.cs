using SQLitePCL;

namespace vantrel.server.storage;

/// <summary>An SQLite database for any thread; one statement, or one <see cref="Together"/>, at a time.</summary>
internal sealed class Database : IDisposable
{
    private readonly Lock turn = new();
    private readonly sqlite3 connection;
    private readonly List<Action> followers = [];
    private int depth;

    static Database() => Batteries_V2.Init();

    /// <summary>In the file, which is made if it is missing and which only its owner may read; without one in memory.</summary>
    public Database(string? file)
    {
        if (file is not null && !File.Exists(file))
        {
            // Another server may be at it as well, and must not lose what it has written.
            PrivateFile.Write(file, FileMode.OpenOrCreate).Dispose();
        }

        var result = raw.sqlite3_open(file ?? ":memory:", out connection);

        if (result != raw.SQLITE_OK)
        {
            throw new IOException($"The database {file} cannot be opened: {raw.sqlite3_errstr(result).utf8_to_string()}.");
        }

        raw.sqlite3_busy_timeout(connection, 5000);
        Run("PRAGMA journal_mode = WAL");
        Run("PRAGMA synchronous = NORMAL");
        Run("PRAGMA foreign_keys = ON");
    }

    public void Run(string statement, params ReadOnlySpan<object?> values) => Read(statement, _ => 0, values);

    /// <summary>What <paramref name="read"/> makes of each row.</summary>
    public List<T> Read<T>(string statement, Func<Row, T> read, params ReadOnlySpan<object?> values)
    {
        lock (turn)
        {
            check(raw.sqlite3_prepare_v2(connection, statement, out var prepared));

            using (prepared)
            {
                for (var i = 0; i < values.Length; i++)
                {
                    check(values[i] switch
                    {
                        null => raw.sqlite3_bind_null(prepared, i + 1),
                        string text => raw.sqlite3_bind_text(prepared, i + 1, text),
                        long number => raw.sqlite3_bind_int64(prepared, i + 1, number),
                        int number => raw.sqlite3_bind_int(prepared, i + 1, number),
                        Guid id => raw.sqlite3_bind_text(prepared, i + 1, id.ToString()),
                        byte[] bytes => raw.sqlite3_bind_blob(prepared, i + 1, bytes),
                        var other => throw new ArgumentException($"A {other.GetType()} cannot be stored.", nameof(values)),
                    });
                }

                var rows = new List<T>();

                while (true)
                {
                    var result = raw.sqlite3_step(prepared);

                    if (result != raw.SQLITE_ROW)
                    {
                        check(result);
                        return rows;
                    }

                    rows.Add(read(new Row(prepared)));
                }
            }
        }
    }

    /// <summary>All of the work is stored, or none of it if it throws.</summary>
    public T Together<T>(Func<T> work)
    {
        lock (turn)
        {
            var earlier = followers.Count;
            Run("SAVEPOINT work");
            depth++;
            T result;

            try
            {
                result = work();
                Run("RELEASE work");
            }
            catch
            {
                followers.RemoveRange(earlier, followers.Count - earlier);
                Run("ROLLBACK TO work");
                Run("RELEASE work");
                throw;
            }
            finally
            {
                depth--;
            }

            follow();
            return result;
        }
    }

    /// <inheritdoc cref="Together{T}"/>
    public void Together(Action work) => Together(() =>
    {
        work();
        return true;
    });

    /// <summary>
    /// Does it as soon as all is stored that is being stored together: messages must not tell what may still be undone. Nobody else gets at
    /// the database before. If that is undone nothing happens.
    /// </summary>
    public void OnceStored(Action action)
    {
        lock (turn)
        {
            followers.Add(action);
            follow();
        }
    }

    public void Dispose()
    {
        lock (turn)
        {
            connection.Dispose();
        }
    }

    private void follow()
    {
        if (depth == 0 && followers.Count > 0)
        {
            Action[] due = [.. followers];
            followers.Clear();

            foreach (var action in due)
            {
                action();
            }
        }
    }

    private void check(int result)
    {
        if (result is not (raw.SQLITE_OK or raw.SQLITE_DONE))
        {
            throw new IOException($"The database failed: {raw.sqlite3_errmsg(connection).utf8_to_string()}.");
        }
    }
}
