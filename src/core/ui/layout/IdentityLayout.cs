/*
 * Gives each item the identity transform, and reports a flat box that covers the largest of them.
 */
using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>All items on one spot.</summary>
public sealed class IdentityLayout : OnDemandLayout
{
    protected override Bounds recalculate(List<LocalTransform> places)
    {
        var largest = Vector3.Zero;

        foreach (var item in Items)
        {
            // Axis by axis: sizes (4, 1) and (2, 3) give (4, 3).
            largest = Vector3.Max(largest, item.Size);
            places.Add(LocalTransform.IdentityTransform);
        }

        return Bounds.FromSize(Vector3.Zero, largest with { Z = 0 });
    }
}
