namespace vantrel.looks.customizer;

/// <summary>Whether something is one of several that are chosen.</summary>
public sealed class CosmeticMultiSelectionData : VersionedDataComponent
{
    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            markDirty();
        }
    }

    public override string ToString() => $"CosmeticMultiSelectionData - IsSelected: {IsSelected}";
}
