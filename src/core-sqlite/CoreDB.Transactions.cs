namespace vrk.core.sqlite;

/// <remarks>Writes that take effect together or not at all.</remarks>
public abstract partial class CoreDB
{
    private SimpleSQLiteCommand? beginTransaction;
    private SimpleSQLiteCommand? commitTransaction;

    /// <summary>Whether the library has rolled back by itself and the transaction can only come to nothing.</summary>
    private bool hasLostTransaction;

    protected bool inTransaction { get; private set; }

    /// <summary>Begins a transaction, unless one runs already, which then takes in all that follows.</summary>
    /// <returns>Whether this call began it. Only then the caller ends it, or rolls it back.</returns>
    public virtual bool BeginTransaction()
    {
        if (inTransaction)
        {
            return false;
        }

        return succeeds(begin(), "CoreDB.BeginTransaction");
    }

    /// <summary>Makes the writes last.</summary>
    /// <returns>Whether they do. If not, they are rolled back.</returns>
    public virtual bool EndTransaction()
    {
        if (!inTransaction)
        {
            throw new InvalidOperationException("DB is not in a transaction");
        }

        if (!hasLostTransaction && succeeds(commit(), "CoreDB.EndTransaction"))
        {
            return true;
        }

        RollbackTransaction();
        return false;
    }

    /// <summary>Takes back all writes since the transaction began.</summary>
    public virtual void RollbackTransaction()
    {
        if (conn is { IsInTransaction: true })
        {
            using var rollback = GetCommand("ROLLBACK TRANSACTION");
            ErrorHandler.HandleError(rollback.ExecuteNonQuery(), "CoreDB.RollbackTransaction");
        }

        inTransaction = hasLostTransaction = false;
    }

    /// <summary>Does something in a transaction, which is rolled back if that fails.</summary>
    /// <param name="work">Tells whether it succeeded.</param>
    /// <returns>Whether all of it is written, or will be with the transaction that ran already.</returns>
    protected bool transact(Func<bool> work)
    {
        var isOwn = BeginTransaction();

        if (!isOwn)
        {
            return inTransaction && work();
        }

        var succeeded = false;

        try
        {
            succeeded = work();
        }
        finally
        {
            if (!succeeded)
            {
                RollbackTransaction();
            }
        }

        return succeeded && EndTransaction();
    }

    /// <summary>
    /// The library rolls back by itself when the disk is full, for example. What the caller still writes belongs to the lost
    /// transaction and must not be stored on its own, so it goes into another that is never committed.
    /// </summary>
    private void replaceLostTransaction()
    {
        if (inTransaction && conn is { IsInTransaction: false })
        {
            begin();
            inTransaction = hasLostTransaction = true;
        }
    }

    private SQLite3.Result begin()
    {
        beginTransaction ??= GetCommand("BEGIN EXCLUSIVE TRANSACTION");
        var result = beginTransaction.ExecuteNonQuery();
        inTransaction = SQLite3.IsSuccess(result);
        return result;
    }

    private SQLite3.Result commit()
    {
        commitTransaction ??= GetCommand("COMMIT TRANSACTION");
        var result = commitTransaction.ExecuteNonQuery();
        inTransaction = !SQLite3.IsSuccess(result);
        return result;
    }
}
