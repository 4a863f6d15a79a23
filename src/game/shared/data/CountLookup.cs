namespace vantrel.data;

/// <summary>Gives a data object a number of things, wherever that comes from.</summary>
public abstract class CountLookup : VersionedDataComponent
{
    public int Count => getCount();

    protected abstract int getCount();
}
