namespace vrk.core.ui.space;

/// <summary>Keeps the box collider on its object as large as the rectangle.</summary>
public sealed class RectTransformBoxColliderSync : Component
{
    protected override void OnCreated() => OnRectChanged();

    protected override void OnRectChanged()
    {
        var box = RectTransformBounds.CalculateBounds((RectTransform)Transform);
        var collider = this.GetComponentOrThrow<BoxCollider>();
        (collider.Center, collider.Size) = (box.Center, box.Size);
    }
}
