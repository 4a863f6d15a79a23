namespace vrk.core.containers;

/// <summary>A model whose changes between two reads of <see cref="Version"/> count as one step.</summary>
public abstract class VersionedModel : IVersionedModel
{
    private VersionCounter versions;

    public virtual ulong Version => versions.Version;

    protected void markDirty() => versions.MarkDirty();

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
