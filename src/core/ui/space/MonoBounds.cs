namespace vrk.core.ui.space;

/// <summary>Tells what room its object takes.</summary>
public abstract class MonoBounds : Component
{
    /// <summary>A box in the object's own space.</summary>
    public abstract Bounds Bounds { get; }

    public Vector3 Size => Bounds.Size;

    public Vector3 Extents => Bounds.Extents;

    public Vector3 Center => Bounds.Center;

    public Vector3 CenterAsGlobalPosition => Transform.TransformPoint(Center);

    /// <summary>A missing component gives an empty box.</summary>
    public static implicit operator Bounds(MonoBounds? component) => component.Exists() ? component.Bounds : default;
}
