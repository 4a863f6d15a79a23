namespace vantrel.server.storage;

/// <summary>Something could not be stored or read, since the disk is full for example.</summary>
internal sealed class StorageException : IOException
{
    /// <summary>The database's own code for that, and how systems say it.</summary>
    private const int full = 13, noSpaceLeft = 28;

    private const int busy = 5;

    /// <param name="message">What the database says about it.</param>
    /// <param name="result">Its own code.</param>
    public StorageException(string message, int result)
        : base(message)
    {
        Result = result;

        if (result == full)
        {
            HResult = noSpaceLeft;
        }
    }

    public int Result { get; }

    /// <summary>Whether another program keeps the data for itself, as the game in another window does if it was stopped amid a change.</summary>
    public bool IsBusy => Result == busy;
}
