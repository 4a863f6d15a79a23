namespace vrk.core.sqlite;

/// <summary>
/// A database file and this client's claim on it. The library's own locks last for a command or a transaction; the claim
/// lasts as long as the database is open, so that nobody replaces a file under a client that merely rests.
/// </summary>
internal sealed class DatabaseFile(string path) : IDisposable
{
    private readonly string claimPath = path + ".claim";
    private FileStream? claim;

    /// <summary>Whether this client has the file for itself.</summary>
    public bool IsSole { get; private set; }

    /// <summary>Claims the file beside other clients, so that none of them replaces it.</summary>
    /// <returns>False while one of them has it for itself.</returns>
    public bool Share() => tryClaim(FileShare.Read);

    /// <summary>Claims the file for this client alone, which may replace it then. A claim beside others ends in any case.</summary>
    public bool ClaimAlone() => IsSole = tryClaim(FileShare.None);

    /// <summary>Deletes the file, which has to be claimed for this client alone.</summary>
    public void Delete()
    {
        clear();
        File.Delete(path);
    }

    /// <summary>Puts another file in its place, under the same condition.</summary>
    public void Replace(string newFile)
    {
        clear();
        File.Move(newFile, path, overwrite: true);
    }

    public void Dispose()
    {
        claim?.Dispose();
        claim = null;
        IsSole = false;
    }

    private bool tryClaim(FileShare share)
    {
        Dispose();

        try
        {
            claim = new FileStream(claimPath, FileMode.OpenOrCreate, FileAccess.Read, share);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Where this client may not write, there are no claims.
            return !File.Exists(claimPath);
        }
    }

    private void clear()
    {
        throwIfLocked();

        // One that a crash left behind would be applied to the next file of this name.
        File.Delete(path + "-journal");
    }

    /// <summary>Database tools don't know of claims. As long as one is at work, its lock tells.</summary>
    private void throwIfLocked()
    {
        if (!File.Exists(path))
        {
            return;
        }

        using var connection = new SQLiteConnection(path, readOnly: false);
        connection.WaitAtMost(0);
        using var command = new SimpleSQLiteCommand(connection, "BEGIN EXCLUSIVE TRANSACTION");
        command.SingleStep(out var result);

        if (SQLite3.IsBusy(result))
        {
            throw new SQLiteException(result, $"{path} is in use.");
        }
    }
}
