namespace vrk.core.ui.space;

/// <summary>A box that is as large as the scene says.</summary>
public sealed class SimpleBounds : MonoBounds
{
    [Authored]
    private Vector3 center;

    [Authored]
    private Vector3 size = Vector3.One;

    public override Bounds Bounds => Bounds.FromSize(center, size);
}
