using vrk.core.ui.space;
using vrk.engine.drawing;

namespace vrk.core.zoom;

/// <summary>
/// Leads between the screen, in pixels from the lower left, and the units of a canvas that fills it, measured from its
/// middle. The canvas may also be any that lies in that one.
/// </summary>
public static class MozUtil
{
    private static Vector2 screenSize => Engine.Current.Drawing.ScreenSize;

    public static Vector2 ScreenPointToCanvasPoint(Vector2 point, Canvas canvas) =>
        ((point / screenSize) - new Vector2(0.5f)) * sizeOf(canvas);

    public static Rect ScreenRectToCanvasRect(ScreenRect rect, Canvas canvas)
    {
        var size = rect.Size / screenSize * sizeOf(canvas);
        return new Rect(ScreenPointToCanvasPoint(rect.Center, canvas) - (size / 2), size);
    }

    public static ScreenRect CanvasRectToScreenRect(Rect rect, Canvas canvas)
    {
        var corner = CanvasVectorToScreenVector(rect.Min + (sizeOf(canvas) / 2), canvas);
        var size = CanvasVectorToScreenVector(rect.Size, canvas);
        return new ScreenRect(corner.X, corner.Y, size.X, size.Y);
    }

    public static Vector2 CanvasVectorToScreenVector(Vector2 vector, Canvas canvas) => vector * screenSize / sizeOf(canvas);

    /// <summary>Where on the canvas the largest part of an element is seen.</summary>
    public static Rect GetCanvasRect(MonoBounds? bounds, Canvas canvas) =>
        bounds.Exists()
            ? ScreenRectToCanvasRect(RayUtil.GetLargestVisibleScreenRect(bounds), canvas)
            : throw new NullReferenceException("MonoBounds cannot be null.");

    /// <summary>Between where the lowest and the highest corner of a box come to lie on the canvas.</summary>
    /// <param name="bounds">The box.</param>
    /// <param name="pose">The place of the thing whose box it is.</param>
    /// <param name="canvas">The canvas.</param>
    public static Rect GetBoundsAsCanvasRect(Bounds bounds, GlobalTransform pose, Canvas canvas)
    {
        var toCanvas = canvas.Transform.WorldToLocal;
        return RectUtil.GetRectFromPoints(
        [
            toCanvas.TransformPoint(pose.TransformPoint(bounds.Min)).AsVector2(),
            toCanvas.TransformPoint(pose.TransformPoint(bounds.Max)).AsVector2(),
        ]);
    }

    /// <inheritdoc cref="GetBoundsAsCanvasRect(Bounds,GlobalTransform,Canvas)"/>
    public static Rect GetBoundsAsCanvasRect(Bounds bounds, Transform node, Canvas canvas) =>
        GetBoundsAsCanvasRect(bounds, new GlobalTransform(node), canvas);

    /// <summary>What a thing would take up if the root that holds it were at another point of the screen.</summary>
    /// <param name="rootPoint">That point.</param>
    /// <param name="bounds">The thing's box.</param>
    /// <param name="pose">Its place in the world, but measured from the root.</param>
    /// <param name="canvas">The canvas.</param>
    /// <param name="scale">By how much it will be larger.</param>
    public static ScreenRect GetScreenRectForCanvasBoundsAtRootScreenPosition(
        Vector2 rootPoint, Bounds bounds, GlobalTransform pose, Canvas canvas, float scale)
    {
        // The world's origin is a corner of the screen, the canvas's own is its middle.
        var atMiddle = pose with { position = pose.position + canvas.Transform.Position };
        var rect = GetBoundsAsCanvasRect(bounds with { Extents = bounds.Extents * scale }, atMiddle, canvas);
        return CanvasRectToScreenRect(new Rect(rect.Min + ScreenPointToCanvasPoint(rootPoint, canvas), rect.Size), canvas);
    }

    private static Vector2 sizeOf(Canvas canvas)
    {
        var root = canvas;

        for (var above = canvas; above.Exists(); above = above.Object.GetComponentInParents<Canvas>(includeSelf: false))
        {
            root = above;
        }

        return ((RectTransform)root.Transform).Size;
    }
}
