namespace vrk.core.sqlite;

/// <remarks>Keeping the file sound and small.</remarks>
public abstract partial class CoreDB
{
    /// <summary>Whether the file is sound, as far as a quick look can tell.</summary>
    public bool QuickIntegrityCheck() => passesCheck("quick_check", out _);

    /// <summary>Whether the file is sound.</summary>
    public bool IntegrityCheck() => passesCheck("integrity_check", out _);

    /// <summary>Writes the file anew without gaps.</summary>
    public bool Vacuum()
    {
        throwUnlessInitialized();

        if (inTransaction)
        {
            throw new InvalidOperationException("Cannot VACUUM while in a transaction.");
        }

        using var command = GetCommand("VACUUM");
        return SQLite3.IsSuccess(command.ExecuteNonQuery());
    }

    /// <summary>Lets go of memory that can be filled again from the file, unless another thread is using it.</summary>
    public void FreeMemory()
    {
        if (!atWork.TryEnter())
        {
            return;
        }

        try
        {
            if (Initialized)
            {
                ErrorHandler.HandleError(ExecutePragma("shrink_memory"), "CoreDB.FreeMemory");
            }
        }
        finally
        {
            atWork.Exit();
        }
    }

    private bool passesCheck(string pragma, out SQLite3.Result result)
    {
        throwUnlessInitialized();
        result = runPragma($"PRAGMA {pragma}", out var answer);
        return SQLite3.IsSuccess(result) && string.Equals(answer, "ok", StringComparison.OrdinalIgnoreCase);
    }

    private void throwUnlessInitialized()
    {
        if (!Initialized)
        {
            throw new InvalidOperationException("DB not initialized");
        }
    }
}
