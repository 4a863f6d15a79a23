namespace vrk.engine.ui;

public enum AspectMode
{
    /// <summary>The width is given, the height follows.</summary>
    Height,

    /// <summary>The height is given, the width follows.</summary>
    Width,

    /// <summary>As large as the parent allows.</summary>
    Fit,

    /// <summary>As small as covers the whole parent.</summary>
    Cover,
}

/// <summary>Keeps its object in one shape, whatever its size.</summary>
public sealed class KeepAspect : Component, IMeasured
{
    private float ratio = 1;
    private AspectMode mode;

    /// <summary>Width by height.</summary>
    [Authored]
    public float Ratio
    {
        get => ratio;
        set
        {
            if (ratio != value)
            {
                ratio = value;
                Layout.Tell(this);
            }
        }
    }

    [Authored]
    public AspectMode Mode
    {
        get => mode;
        set
        {
            if (mode != value)
            {
                mode = value;
                Layout.Tell(this);
            }
        }
    }

    public LayoutNeed Measure(LayoutAxis axis)
    {
        var size = ((RectTransform)Transform).Size;

        return (axis, mode) switch
        {
            _ when !(ratio > 0) => LayoutNeed.None,
            (LayoutAxis.Vertical, AspectMode.Height) => LayoutNeed.None with { Preferred = size.X / ratio },
            (LayoutAxis.Horizontal, AspectMode.Width) => LayoutNeed.None with { Preferred = size.Y * ratio },
            _ => LayoutNeed.None,
        };
    }

    internal override void Switched(bool on)
    {
        LayoutNode.Of(Object).Aspect = on ? this : null;
        Layout.Tell(this);
    }

    /// <summary>Takes the shape, for an object that no group places.</summary>
    internal void Apply(RectTransform rect)
    {
        if (!(ratio > 0))
        {
            return;
        }

        if (mode is AspectMode.Fit or AspectMode.Cover)
        {
            // Between the parent's corners, so that the object is told when the parent changes.
            var outer = rect.Parent is RectTransform parent ? parent.Size : rect.Size;
            var fitsWidth = outer.X < outer.Y * ratio == (mode == AspectMode.Fit);
            var size = fitsWidth ? new Vector2(outer.X, outer.X / ratio) : new Vector2(outer.Y * ratio, outer.Y);
            rect.Place(Vector2.Zero, Vector2.One, rect.Pivot, size - outer, (rect.Pivot - new Vector2(0.5f)) * (size - outer));
        }
        else
        {
            rect.SetSize(mode == AspectMode.Height ? rect.Size with { Y = rect.Size.X / ratio } : rect.Size with { X = rect.Size.Y * ratio });
        }
    }
}
