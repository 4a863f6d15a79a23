namespace vrk.core.data.composition;

/// <summary>Gives a data object a list, wherever that comes from.</summary>
public abstract class ListLookup<T> : VersionedDataComponent
{
    public IList<T> List => list();

    public override string ToString() => $"[{GetType().Name}: List={list()}]";

    protected abstract IList<T> list();
}
