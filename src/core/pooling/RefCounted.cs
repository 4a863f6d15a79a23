namespace vrk.core.pooling;

/// <summary>Counts who uses an object, the maker first, and cleans it up after the last.</summary>
public abstract class RefCounted(Action<RefCounted> cleanupHandler)
{
    protected string id = "";

    public int refCount { get; set; } = 1;

    public void IncrementRefCount() => refCount++;

    public void DecrementRefCount() => refCount--;

    public void DecrementAndCleanup()
    {
        if (refCount-- == 1)
        {
            cleanupHandler(this);
        }
    }

    /// <summary>Reports a wrong count. Subclasses call it when they are torn down.</summary>
    public void ValidateRefCounts()
    {
        if (refCount > 0)
        {
            Log.Error($"Destructor called for {this}, but it still has outstanding references you need to fix this.");
        }
        else if (refCount < 0)
        {
            Log.Warning($"Destructor called for {this}, but it has a negative reference count.");
        }
    }
}
