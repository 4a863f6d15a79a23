using vrk.engine.drawing;

namespace vrk.core.ui.space;

/// <summary>Switches the collider on its object off while the <see cref="Clip"/> around it cuts too much of it away.</summary>
public sealed class MaskedColliderToggle : Component
{
    /// <summary>The part that may be cut off.</summary>
    [Authored]
    private float maxAllowedClipPercentage = 0.1f;

    private Collider collider = null!;
    private RectTransform? mask;

    protected override void OnStarted()
    {
        collider = this.GetComponentOrThrow<Collider>();
        mask = Object.GetComponentInParents<Clip>() is var clip && clip.Exists() ? (RectTransform)clip.Transform : null;
        collider.Enabled = true;
        Enabled = mask.Exists();
    }

    protected override void OnFrame()
    {
        var own = ((RectTransform)Transform).Rect;
        var (one, other) = (pointOf(own.Min), pointOf(own.Max));
        var area = Rect.FromMinMax(Vector2.Min(one, other), Vector2.Max(one, other));
        var seen = RectUtil.GetIntersection(area, mask!.Rect);
        var isEnough = seen is { Width: > 0, Height: > 0 } && 1 - (seen.Width * seen.Height / (area.Width * area.Height)) <= maxAllowedClipPercentage + 1e-5f;

        if (collider.Enabled != isEnough)
        {
            collider.Enabled = isEnough;
        }
    }

    private Vector2 pointOf(Vector2 local) => mask!.InverseTransformPoint(Transform.TransformPoint(local.ToV3())).ToV2();
}
