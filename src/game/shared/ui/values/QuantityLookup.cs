namespace vantrel.ui.values;

/// <summary>Says how many there are of what a data object stands for.</summary>
public abstract class QuantityLookup : VersionedDataComponent
{
    public abstract int Quantity { get; }
}
