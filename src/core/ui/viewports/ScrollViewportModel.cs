using vrk.engine.ui;

namespace vrk.core.ui.viewports;

/// <summary>Works out where something larger than a window has to lie to show a part of itself in it.</summary>
public sealed class ScrollViewportModel : VersionedModel
{
    private Vector2 viewportSize;
    private Bounds contentsBounds;
    private Vector2 scroll;
    private float contentsZ;
    private Alignment contentsAnchor;

    /// <summary>How much of the world the window shows where the contents are.</summary>
    public Vector2 ViewportSize
    {
        get => viewportSize;
        set => change(ref viewportSize, value);
    }

    public Bounds ContentsBounds
    {
        get => contentsBounds;
        set => change(ref contentsBounds, value);
    }

    /// <summary>0 shows the left end and the upper one, 1 the others.</summary>
    public Vector2 Scroll
    {
        get => scroll;
        set => change(ref scroll, value);
    }

    /// <summary>How far the contents are from the camera.</summary>
    public float ContentsZ
    {
        get => contentsZ;
        set => change(ref contentsZ, value);
    }

    /// <summary>Where contents lie that are smaller than the window.</summary>
    public Alignment ContentsAnchor
    {
        get => contentsAnchor;
        set => change(ref contentsAnchor, value);
    }

    /// <summary>The contents' place before the camera.</summary>
    public Vector3 ContentsPosition
    {
        get
        {
            var overflow = contentsBounds.Size.ToV2() - viewportSize;
            var x = overflow.X < 0 ? partOf(Alignment.Left, Alignment.Right) : FloatUtil.Clamp01(scroll.X);
            var y = overflow.Y < 0 ? partOf(Alignment.Top, Alignment.Bottom) : FloatUtil.Clamp01(scroll.Y);
            return new Vector3(overflow.X * (0.5f - x), overflow.Y * (y - 0.5f), contentsZ) - contentsBounds.Center;
        }
    }

    private float partOf(Alignment first, Alignment last) =>
        contentsAnchor.HasFlag(first) ? 0 : contentsAnchor.HasFlag(last) ? 1 : 0.5f;
}
