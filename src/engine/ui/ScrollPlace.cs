namespace vrk.engine.ui;

/// <summary>Where the contents of a scroll area lie in relation to the window through which they are seen.</summary>
internal sealed class ScrollPlace
{
    /// <summary>Sizes that differ by less are the same.</summary>
    private const float tolerance = 0.01f;

    public RectTransform? Content { get; set; }

    public RectTransform? Window => Content.Exists() ? Content.Parent as RectTransform : null;

    public bool IsReady => Window.Exists();

    /// <summary>How much of the contents is out of sight.</summary>
    public float Hidden(LayoutAxis axis)
    {
        var hidden = IsReady ? contents(axis).Length - Window!.Size[(int)axis] : 0;
        return hidden > tolerance ? hidden : 0;
    }

    public float PartInSight(LayoutAxis axis)
    {
        var length = contents(axis).Length;
        return length > 0 ? Math.Clamp(Window!.Size[(int)axis] / length, 0, 1) : 1;
    }

    /// <summary>From 0 to 1 between the ends. Contents that are in sight as a whole lie at the top left.</summary>
    public float Position(LayoutAxis axis) =>
        Hidden(axis) is > 0 and var hidden ? (0 - contents(axis).Start) / hidden : axis == LayoutAxis.Vertical ? 1 : 0;

    /// <summary>How far the contents are from a position. Those that are in sight as a whole have but one.</summary>
    public Vector2 WayTo(LayoutAxis axis, float position) =>
        along(axis, Hidden(axis) is > 0 and var hidden ? (-position * hidden) - contents(axis).Start : overshoot(axis));

    /// <summary>The way back into the limits; zero if the contents lie within them.</summary>
    public Vector2 Overshoot() => new(overshoot(LayoutAxis.Horizontal), overshoot(LayoutAxis.Vertical));

    /// <summary>Keeps contents that are being dragged at their ends, or lets them over with less and less effect.</summary>
    public void HoldBack(ScrollLimit limit)
    {
        for (var axis = LayoutAxis.Horizontal; limit != ScrollLimit.None && axis <= LayoutAxis.Vertical; axis++)
        {
            var back = overshoot(axis);

            if (back != 0)
            {
                var length = Window!.Size[(int)axis];
                var allowed = limit == ScrollLimit.Elastic ? length * (1 - (1 / ((MathF.Abs(back) * 0.55f / length) + 1))) : 0;
                Content!.AnchoredPosition += along(axis, back - MathF.CopySign(allowed, back));
            }
        }
    }

    /// <summary>The shortest way on which something in the contents comes wholly into sight, or at least its top left.</summary>
    public Vector2 WayInto(RectTransform item, Rect part)
    {
        var toWindow = Window!.WorldToLocal * item.LocalToWorld;
        var one = toWindow.TransformPoint(new Vector3(part.Min, 0)).AsVector2();
        var other = toWindow.TransformPoint(new Vector3(part.Max, 0)).AsVector2();
        var (low, high, window) = (Vector2.Min(one, other), Vector2.Max(one, other), Window.Rect);

        return new Vector2(
            low.X < window.XMin || high.X - low.X > window.Width ? window.XMin - low.X : MathF.Min(0, window.XMax - high.X),
            high.Y > window.YMax || high.Y - low.Y > window.Height ? window.YMax - high.Y : MathF.Max(0, window.YMin - low.Y));
    }

    /// <summary>The beginning of the contents, from that of the window, and their length.</summary>
    private (float Start, float Length) contents(LayoutAxis axis)
    {
        var index = (int)axis;
        var scale = Content!.LocalScale[index];
        var start = Content.LocalPosition[index] + (Content.Rect.Min[index] * scale) - Window!.Rect.Min[index];
        return (start, Content.Size[index] * scale);
    }

    private float overshoot(LayoutAxis axis)
    {
        var (start, length) = contents(axis);
        var room = Window!.Size[(int)axis] - length;
        var rest = axis == LayoutAxis.Vertical ? room : 0;
        var back = (room < 0 ? Math.Clamp(start, room, 0) : rest) - start;
        return MathF.Abs(back) > tolerance ? back : 0;
    }

    private static Vector2 along(LayoutAxis axis, float way) => axis == LayoutAxis.Horizontal ? new Vector2(way, 0) : new Vector2(0, way);
}
