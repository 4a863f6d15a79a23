namespace vrk.core.tests.binding;

/// <summary>A number in a data object, for views to show.</summary>
public sealed class Counter : VersionedDataComponent
{
    public int Value { get; private set; }

    public void Raise()
    {
        Value++;
        markDirty();
    }
}
