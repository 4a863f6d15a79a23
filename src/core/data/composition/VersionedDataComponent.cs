namespace vrk.core.data.composition;

/// <summary>A component whose changes views can see. Subclasses add the versions of what they depend on.</summary>
public abstract class VersionedDataComponent(ulong version = 1) : DataComponent, IVersionedModel
{
    private ulong version = version;

    public virtual ulong Version => version;

    protected void markDirty() => version++;
}
