using System.Runtime.InteropServices;
using vrk.core.pooling;
using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>
/// A box around those of all active objects below. It follows whatever the <see cref="VersionedParentTransform"/> beside it
/// counts. Of each box two opposite corners count, so that one that is turned may stand out.
/// </summary>
public sealed class EncapsulatedBounds : MonoBounds
{
    private VersionedParentTransform children = null!;
    private ulong? knownVersion;
    private Bounds bounds;

    public override Bounds Bounds
    {
        get
        {
            if (!children.Exists())
            {
                children = Object.GetComponentOrThrow<VersionedParentTransform>();
            }

            var version = children.Version;

            if (knownVersion != version)
            {
                knownVersion = version;
                bounds = calculate();
            }

            return bounds;
        }
    }

    private Bounds calculate()
    {
        using var boxes = PooledList<MonoBounds>.Get();
        using var corners = PooledList<Vector3>.Get();
        Transform.GetMonoInterfacesInChildren(includeSelf: true, includeInactive: false, boxes);

        foreach (var box in boxes)
        {
            if (box != this)
            {
                corners.Add(box.Transform.TransformPoint(box.Bounds.Min));
                corners.Add(box.Transform.TransformPoint(box.Bounds.Max));
            }
        }

        var world = Bounds.Around(CollectionsMarshal.AsSpan(corners));
        return corners.Count == 0
            ? default
            : Bounds.Around([Transform.InverseTransformPoint(world.Min), Transform.InverseTransformPoint(world.Max)]);
    }
}
