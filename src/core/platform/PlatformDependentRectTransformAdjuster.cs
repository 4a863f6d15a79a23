/*
 * Overwrites a rectangle's anchors, size, position, pivot and scale with the entry that the base
 * class picks for this device.
 */
namespace vrk.core.platform;

public sealed class PlatformDependentRectTransformAdjuster : PlatformDependentAdjuster<PlatformDependentRectTransformAdjustment>;

public sealed class PlatformDependentRectTransformAdjustment : PlatformDependentAdjustment
{
    [Authored]
    private Vector2 anchorMin;

    [Authored]
    private Vector2 anchorMax;

    [Authored]
    private Vector2 sizeDelta;

    /// <summary>Measured from the anchors, upwards.</summary>
    [Authored]
    private Vector2 position;

    [Authored]
    private Vector2 pivot;

    /// <summary>
    /// Starts at one, since an untouched zero would be written too and flatten the rectangle.
    /// </summary>
    [Authored]
    private Vector3 localScale = Vector3.One;

    public override void ApplyAdjustment(SceneObject target)
    {
        // An object with a plain Transform fails this cast with an exception.
        var rect = (RectTransform)target.Transform;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (anchorMin, anchorMax, sizeDelta);
        (rect.AnchoredPosition, rect.Pivot, rect.LocalScale) = (position, pivot, localScale);
    }
}
