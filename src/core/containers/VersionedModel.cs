/// <summary>A model whose changes between two reads of <see cref="Version"/> count as one step.</summary>
public abstract class VersionedModel : IVersionedModel
{
    private ulong version = 1;
    private bool dirty;

    public virtual ulong Version
    {
        get
        {
            if (dirty)
            {
                dirty = false;
                version++;
            }

            return version;
        }
    }

    protected void markDirty() => dirty = true;
}
