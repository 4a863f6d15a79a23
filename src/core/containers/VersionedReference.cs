namespace vrk.core.containers;

/// <summary>A single reference with a version of its own, which says nothing about changes inside the object.</summary>
public class VersionedReference<T>(T? reference = null) : VersionedModel
    where T : class
{
    private T? reference = reference;

    public T? Reference
    {
        get => reference;
        set
        {
            if (!EqualityComparer<T>.Default.Equals(reference, value))
            {
                reference = value;
                markDirty();
            }
        }
    }
}
