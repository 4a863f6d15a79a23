/*
 * Compares priorities with the operands swapped, so 5 against 0 gives a negative result and sorts
 * first; neither argument may be null.
 */
namespace vrk.core.loader;

/// <summary>The highest priority comes first.</summary>
public sealed class AssetResolverComparer : IComparer<IResolveAssets>
{
    public static readonly AssetResolverComparer Instance = new();

    public int Compare(IResolveAssets? x, IResolveAssets? y) => y!.Priority.CompareTo(x!.Priority);
}
