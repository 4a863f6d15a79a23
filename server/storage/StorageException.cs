namespace vantrel.server.storage;

/// <summary>Something could not be stored or read, since the disk is full for example.</summary>
/// <param name="result">The database's own code.</param>
internal sealed class StorageException(string message, int result) : IOException(message)
{
    public int Result => result;
}
