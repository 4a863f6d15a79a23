namespace vrk.engine.storage;

/// <summary>
/// What a bundle's index says about an entry. It is packed exactly when it takes less room than its content, so that
/// needs no mark of its own.
/// </summary>
internal sealed class BundleEntry(string name, long offset, int storedSize, int size, uint storedChecksum)
{
    /// <summary>
    /// Set once the stored bytes were found to be sound. Threads that race for it check twice, which does no harm.
    /// </summary>
    public volatile bool Checked;

    public string Name => name;

    public long Offset => offset;

    public int StoredSize => storedSize;

    public int Size => size;

    public uint StoredChecksum => storedChecksum;

    public bool Packed => storedSize < size;
}
