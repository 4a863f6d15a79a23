using System.Runtime.ExceptionServices;
using SQLitePCL;

namespace vantrel.server.storage;

/// <summary>An SQLite database for any thread; one statement, or one <see cref="Together"/>, at a time.</summary>
internal sealed class Database : IDisposable
{
    /// <summary>Goes up with every change after which older servers can't make sense of the file.</summary>
    private const int version = 1;

    /// <summary>Of the file beside it, which has what was written last.</summary>
    private const string logEnding = "-wal";

    private readonly Lock turn = new();
    private readonly List<Action> followers = [];
    private readonly Journal? journal;
    private sqlite3 connection;
    private int depth;

    static Database() => Batteries_V2.Init();

    /// <summary>In the file, which is made if it is missing and which only its owner may read; without one in memory.</summary>
    /// <exception cref="NewerDataException">It isn't for this version, and stays as it is.</exception>
    public Database(string? file, Journal? journal = null)
    {
        this.journal = journal;

        if (file is not null && !File.Exists(file))
        {
            // Another server may be at it as well, and must not lose what it has written.
            PrivateFile.Write(file, FileMode.OpenOrCreate).Dispose();
        }

        var old = null as string;
        connection = open(file);

        if (file is not null && isDamaged() && !isWholeAlone(file))
        {
            old = DamagedFile.SetAside(file, logEnding, "-shm");
            PrivateFile.Write(file, FileMode.CreateNew).Dispose();
            connection = open(file);
        }

        var writtenBy = Read("PRAGMA user_version", static row => row.Number(0))[0];

        if (file is not null && writtenBy > version)
        {
            connection.Dispose();
            throw new NewerDataException(file);
        }

        if (writtenBy < version)
        {
            Run(FormattableString.Invariant($"PRAGMA user_version = {version}"));
        }

        Run("PRAGMA journal_mode = WAL");
        Run("PRAGMA synchronous = NORMAL");
        Run("PRAGMA foreign_keys = ON");
        Run("CREATE TABLE IF NOT EXISTS predecessors (file TEXT NOT NULL)");
        Run("CREATE TABLE IF NOT EXISTS unreadable (text TEXT PRIMARY KEY) WITHOUT ROWID");

        if (old is not null)
        {
            Run("INSERT INTO predecessors VALUES (?)", old);
        }
    }

    /// <summary>Where the old file is, if it was damaged and this one has taken its place since.</summary>
    public string? DamagedPredecessor => Read("SELECT file FROM predecessors", row => row.Text(0)).LastOrDefault();

    public void Run(string statement, params ReadOnlySpan<object?> values) => Read(statement, _ => 0, values);

    /// <summary>
    /// What <paramref name="read"/> makes of each row. One in which something can't be read any more is left out, as if it weren't there: nobody
    /// is to lose more by that. What it held is kept, since somebody may be able to save it, and the journal says so once.
    /// </summary>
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

                    try
                    {
                        rows.Add(read(new Row(prepared)));
                    }
                    catch (UnreadableException damaged)
                    {
                        setAside(damaged);
                    }
                }
            }
        }
    }

    /// <summary>All of the work is stored, or none of it if it throws.</summary>
    public T Together<T>(Func<T> work)
    {
        lock (turn)
        {
            var (earlier, isWhole) = (followers.Count, depth == 0);

            // At once, not with the first change: if another server wrote to the file after this one has read, the change could only fail.
            Run(isWhole ? "BEGIN IMMEDIATE" : "SAVEPOINT part");
            depth++;
            T result;

            try
            {
                result = work();
                Run(isWhole ? "COMMIT" : "RELEASE part");
            }
            catch
            {
                followers.RemoveRange(earlier, followers.Count - earlier);
                undo(isWhole);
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

    private void undo(bool isWhole)
    {
        // A full disk has undone it already.
        if (raw.sqlite3_get_autocommit(connection) != 0)
        {
            return;
        }

        if (isWhole)
        {
            Run("ROLLBACK");
        }
        else
        {
            Run("ROLLBACK TO part");
            Run("RELEASE part");
        }
    }

    private void follow()
    {
        if (depth == 0 && followers.Count > 0)
        {
            Action[] due = [.. followers];
            followers.Clear();

            var failure = null as Exception;

            // All of it is stored. Others must not miss what concerns them because one of them can't be told.
            foreach (var action in due)
            {
                try
                {
                    action();
                }
                catch (Exception thrown)
                {
                    failure ??= thrown;
                }
            }

            if (failure is not null)
            {
                ExceptionDispatchInfo.Throw(failure);
            }
        }
    }

    private static sqlite3 open(string? file)
    {
        var result = raw.sqlite3_open(file ?? ":memory:", out var connection);

        if (result != raw.SQLITE_OK)
        {
            connection.Dispose();
            throw new StorageException($"The database {file} cannot be opened: {raw.sqlite3_errstr(result).utf8_to_string()}.", result);
        }

        raw.sqlite3_busy_timeout(connection, 5000);
        return connection;
    }

    private bool isDamaged()
    {
        try
        {
            // What lies beside the file may not belong to it, and closing it would write that into it.
            keepLogWhenClosed(true);

            if (Read("PRAGMA quick_check(1)", row => row.Text(0)) is not ["ok"])
            {
                return true;
            }

            keepLogWhenClosed(false);
            return false;
        }
        catch (StorageException failure) when (failure.Result is raw.SQLITE_NOTADB or raw.SQLITE_CORRUPT)
        {
            return true;
        }
    }

    /// <summary>
    /// Whoever puts a copy of the file back after the server was killed may leave the log of the newer one beside it. Together they make no sense, but
    /// the copy does.
    /// </summary>
    /// <returns>Whether it is open now, without that log. Otherwise all is as it was, and closed.</returns>
    private bool isWholeAlone(string file)
    {
        connection.Dispose();
        var log = file + logEnding;

        if (!File.Exists(log))
        {
            return false;
        }

        var kept = DamagedFile.SetAside(log);
        connection = open(file);

        if (!isDamaged())
        {
            journal?.Note("the server", $"goes on with its data as {file} has it. What lay beside it belongs to other data, and is kept in {kept}.");
            return true;
        }

        connection.Dispose();
        File.Move(kept, log, overwrite: true);
        return false;
    }

    private void keepLogWhenClosed(bool isKept) =>
        check(raw.sqlite3_db_config(connection, raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, isKept ? 1 : 0, out _));

    private void setAside(UnreadableException damaged)
    {
        try
        {
            Run("INSERT OR IGNORE INTO unreadable VALUES (?)", damaged.Text);

            if (raw.sqlite3_changes(connection) > 0)
            {
                journal?.Complain("the server", $"leaves out what it can't read: {damaged.Message} {damaged.Text}");
            }
        }
        catch (StorageException)
        {
            // The disk is full. It is still where it was.
        }
    }

    private void check(int result)
    {
        if (result is raw.SQLITE_OK or raw.SQLITE_DONE)
        {
            return;
        }

        var message = $"The database failed: {raw.sqlite3_errmsg(connection).utf8_to_string()}.";

        // Whoever can wait for a better moment does so with the others. These are faults of the caller, and would come again for ever.
        throw result is raw.SQLITE_ERROR or raw.SQLITE_CONSTRAINT or raw.SQLITE_MISMATCH or raw.SQLITE_MISUSE or raw.SQLITE_RANGE
            ? new InvalidOperationException(message)
            : new StorageException(message, result);
    }
}
