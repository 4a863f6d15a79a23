using vrk.core.ui.space;
using vrk.core.video;
using vrk.engine.drawing;

namespace vrk.core.ui.layout;

/// <summary>The places for something small beside a rectangle on the screen, such as a tooltip.</summary>
public static class RectAlignmentAnchor
{
    private static readonly Vector2 up = Vector2.UnitY;
    private static readonly Vector2 down = -Vector2.UnitY;
    private static readonly Vector2 right = Vector2.UnitX;
    private static readonly Vector2 left = -Vector2.UnitX;

    public enum Anchor
    {
        TopCenter = 0,
        TopAlignRightEdges = 1,
        RightAlignTopEdges = 2,
        RightCenter = 3,
        RightAlignBottomEdges = 4,
        BottomAlignRightEdges = 5,
        BottomCenter = 6,
        BottomAlignLeftEdges = 7,
        LeftAlignBottomEdges = 8,
        LeftCenter = 9,
        LeftAlignTopEdges = 10,
        TopAlignLeftEdges = 11,
        TopLeftCorner = 12,
        TopRightCorner = 13,
        BottomLeftCorner = 14,
        BottomRightCorner = 15,
        Middle = 16,
    }

    /// <summary>To which side of the rectangle it goes.</summary>
    public static Vector2 GetPrimaryAlignVector(Anchor anchor) => rowOf(anchor).Primary;

    /// <summary>Towards which edge it is moved along that side.</summary>
    public static Vector2 GetSecondaryAlignVector(Anchor anchor) => rowOf(anchor).Secondary;

    public static Vector2 GetPrimaryAlignPivot(Anchor anchor) => rowOf(anchor).PrimaryPivot;

    public static Vector2 GetSecondaryAlignPivot(Anchor anchor) => rowOf(anchor).SecondaryPivot;

    /// <summary>Where in the world a thing must be to be seen there.</summary>
    /// <param name="source">The rectangle.</param>
    /// <param name="element">The thing's box.</param>
    /// <param name="parent">In whose space the thing will be.</param>
    /// <param name="anchor">Beside which edge.</param>
    /// <param name="paddingInches">How far from it.</param>
    /// <param name="camera">Through which it is seen.</param>
    /// <param name="zDepth">How far from the camera.</param>
    public static Vector3 PositionRelative(
        ScreenRect source, Bounds element, Transform parent, Anchor anchor, float paddingInches, Camera camera, float zDepth)
    {
        var pixelsPerUnit = Engine.Current.Drawing.ScreenSize.Y / CameraUtil.CameraSizeAtDepth(camera, zDepth).Y;
        var size = parent.TransformPoint(element.Size * pixelsPerUnit).ToV2();
        var center = parent.TransformPoint(element.Center * pixelsPerUnit).ToV2();
        var beside = ((size + source.Size) / 2) + new Vector2(ScreenResolution.DPI * paddingInches);
        var along = (source.Size - size) / 2;
        var (primary, secondary, _, _) = rowOf(anchor);
        var point = source.Center + (beside * primary) + (along * secondary) - center;
        return camera.ScreenToWorld(new Vector3(point, zDepth));
    }

    private static (Vector2 Primary, Vector2 Secondary, Vector2 PrimaryPivot, Vector2 SecondaryPivot) rowOf(Anchor anchor) => anchor switch
    {
        Anchor.TopCenter => (up, default, default, right / 2),
        Anchor.TopAlignRightEdges => (up, right, default, right),
        Anchor.RightAlignTopEdges => (right, up, default, up),
        Anchor.RightCenter => (right, default, default, up / 2),
        Anchor.RightAlignBottomEdges => (right, down, default, default),
        Anchor.BottomAlignRightEdges => (down, right, up, right),
        Anchor.BottomCenter => (down, default, up, right / 2),
        Anchor.BottomAlignLeftEdges => (down, left, up, default),
        Anchor.LeftAlignBottomEdges => (left, down, right, default),
        Anchor.LeftCenter => (left, default, right, up / 2),
        Anchor.LeftAlignTopEdges => (left, up, right, up),
        Anchor.TopAlignLeftEdges => (up, left, default, default),
        Anchor.TopLeftCorner => (up, left, right, default),
        Anchor.TopRightCorner => (up, right, left, right),
        Anchor.BottomLeftCorner => (down, left, right, up),
        Anchor.BottomRightCorner => (down, right, default, up),
        Anchor.Middle => (default, default, Vector2.One / 2, default),
        _ => throw new ArgumentException($"Unexpected value: {anchor}"),
    };
}
