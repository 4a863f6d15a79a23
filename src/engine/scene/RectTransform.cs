namespace vrk.engine.scene;

/// <summary>
/// The transform of an object on a canvas: a rectangle whose edges keep their distance to chosen points (anchors) of the
/// parent's rectangle. Anchors and pivot run from 0 (left, bottom) to 1 (right, top). Size and position follow the
/// parent at once when it changes.
/// </summary>
public sealed class RectTransform : Transform
{
    private static readonly Vector2 middle = new(0.5f);

    private Vector2 anchorMin = middle;
    private Vector2 anchorMax = middle;
    private Vector2 pivot = middle;
    private Vector2 sizeDelta = new(100);
    private Vector2 anchoredPosition;
    private Vector2 size = new(100);

    [Authored]
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => change(ref anchorMin, value);
    }

    [Authored]
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => change(ref anchorMax, value);
    }

    /// <summary>The point of the rectangle that the object's position means and that it turns and scales about.</summary>
    [Authored]
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot != value)
            {
                pivot = value;
                Follow();

                // The children hang on the rectangle's edges, which the new pivot moves against the origin.
                followChildren();
            }
        }
    }

    /// <summary>How much larger the rectangle is than the span between its anchors; its size where they coincide.</summary>
    [Authored]
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => change(ref sizeDelta, value);
    }

    /// <summary>The pivot's place, measured from the same relative point between the anchors.</summary>
    [Authored]
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set => change(ref anchoredPosition, value);
    }

    /// <summary>The lower left corner, measured from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - (sizeDelta * pivot);
        set => setOffsets(value, OffsetMax);
    }

    /// <summary>The upper right corner, measured from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + (sizeDelta * (Vector2.One - pivot));
        set => setOffsets(OffsetMin, value);
    }

    public Vector2 Size => size;

    /// <summary>The rectangle in the object's own space, where the pivot is the origin.</summary>
    public Rect Rect => new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);

    /// <summary>Sets the size whatever the anchors are; the pivot stays in place.</summary>
    public void SetSize(Vector2 wanted) => SizeDelta = wanted - ((anchorMax - anchorMin) * parentSize());

    /// <summary>Sets all members that place the rectangle.</summary>
    internal void Place(Vector2 anchorMin, Vector2 anchorMax, Vector2 pivot, Vector2 sizeDelta, Vector2 anchoredPosition)
    {
        (this.anchorMin, this.anchorMax, this.sizeDelta, this.anchoredPosition) = (anchorMin, anchorMax, sizeDelta, anchoredPosition);
        Pivot = pivot;
        Follow();
    }

    /// <summary>Works size and position out again. Called when the parent's rectangle changed.</summary>
    internal void Follow()
    {
        var outer = parentSize();
        var outerPivot = Parent is RectTransform parent ? parent.pivot : default;
        var low = (anchorMin - outerPivot) * outer;
        var high = (anchorMax - outerPivot) * outer;
        var place = low + ((high - low) * pivot) + anchoredPosition;
        var newSize = high - low + sizeDelta;

        Place(new Vector3(place, LocalPosition.Z));

        if (newSize == size)
        {
            return;
        }

        var wider = newSize.X != size.X;
        size = newSize;

        if (Shown)
        {
            Object.Game.Drawing.Changed(this);
        }

        followChildren();

        if (Owner is { ActiveInHierarchy: true } owner)
        {
            owner.Game.Layout.Resized(this, wider);
            owner.Game.Lifecycle.RectChanged(owner);
        }
    }

    internal override Transform MakeAnother() => new RectTransform();

    internal override void TakePlace(Transform original)
    {
        base.TakePlace(original);
        var from = (RectTransform)original;
        anchorMin = from.anchorMin;
        anchorMax = from.anchorMax;
        pivot = from.pivot;
        sizeDelta = from.sizeDelta;
        anchoredPosition = from.anchoredPosition;
        size = from.size;
    }

    private protected override void OnLocalPositionSet()
    {
        var outer = parentSize();
        var outerPivot = Parent is RectTransform parent ? parent.pivot : default;
        var reference = (anchorMin + ((anchorMax - anchorMin) * pivot) - outerPivot) * outer;
        anchoredPosition = new Vector2(LocalPosition.X, LocalPosition.Y) - reference;
    }

    private protected override void OnParentChanged() => Follow();

    private void change(ref Vector2 member, Vector2 value)
    {
        if (member != value)
        {
            member = value;
            Follow();
        }
    }

    private void followChildren()
    {
        for (var i = 0; i < ChildList.Count; i++)
        {
            (ChildList[i] as RectTransform)?.Follow();
        }
    }

    private void setOffsets(Vector2 min, Vector2 max)
    {
        sizeDelta = max - min;
        anchoredPosition = min + (sizeDelta * pivot);
        Follow();
    }

    private Vector2 parentSize() => Parent is RectTransform parent ? parent.size : default;
}
