namespace vantrel.server.storage;

/// <summary>Something could not be stored or read, since the disk is full for example.</summary>
internal sealed class StorageException : IOException
{
    /// <summary>The database's own code for that, and how systems say it.</summary>
    private const int full = 13, noSpaceLeft = 28;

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
}
