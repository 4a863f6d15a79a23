namespace vrk.core.ui.space;

/// <summary>The flat box that a rectangle of a canvas takes.</summary>
public sealed class RectTransformBounds : MonoBounds
{
    public RectTransform RectTransform => (RectTransform)Transform;

    public override Bounds Bounds => CalculateBounds(RectTransform);

    /// <summary>In the rectangle's own space; a missing one gives an empty box.</summary>
    public static Bounds CalculateBounds(RectTransform? rect) =>
        rect.Exists() ? Bounds.FromSize(new Vector3(rect.Rect.Center, 0), new Vector3(rect.Size, 0)) : default;
}
