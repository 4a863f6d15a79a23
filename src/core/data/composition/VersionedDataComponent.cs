namespace vrk.core.data.composition;

/// <summary>A component whose changes views can see. Subclasses add the versions of what they depend on.</summary>
public abstract class VersionedDataComponent(ulong version = 1) : DataComponent, IVersionedModel
{
    private ulong version = version;

    public virtual ulong Version => version;

    protected void markDirty() => version++;

    /// <summary>For setters: only another value counts as a change.</summary>
    protected void change<T>(ref T member, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(member, value))
        {
            member = value;
            markDirty();
        }
    }
}
