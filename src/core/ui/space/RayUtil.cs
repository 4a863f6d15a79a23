using vrk.core.pooling;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui.space;

/// <summary>Tells what the player sees at a point of the screen, and where on the screen things are seen.</summary>
public static class RayUtil
{
    /// <summary>The foremost thing that shows there and lets itself be met; null if there is none.</summary>
    /// <param name="point">In pixels from the lower left corner.</param>
    public static PointerHit? GetSingleHitInAllCameras(Vector2 point)
    {
        using var hits = PooledList<PointerHit>.Get();
        EventSystem.Cast(point, hits);
        return hits.Count > 0 ? hits[0] : null;
    }

    /// <summary>
    /// Adds an object and all that it is seen in, the nearest first: its ancestors, and for a camera whose picture another
    /// view shows that view.
    /// </summary>
    public static void GetVisualHierarchy(Transform? transform, List<Transform> hierarchy)
    {
        while (transform.Exists())
        {
            hierarchy.Add(transform);
            var camera = transform.GetComponent<IMousethroughCamera>();
            transform = camera.Exists() ? camera.VirtualParent : transform.Parent;
        }
    }

    /// <inheritdoc cref="GetLargestVisibleScreenRect(Transform,Bounds,out Camera)"/>
    public static ScreenRect GetLargestVisibleScreenRect(MonoBounds? element) => GetLargestVisibleScreenRect(element, out _);

    /// <inheritdoc cref="GetLargestVisibleScreenRect(Transform,Bounds,out Camera)"/>
    public static ScreenRect GetLargestVisibleScreenRect(MonoBounds? element, out Camera? camera) =>
        GetLargestVisibleScreenRect(element.Exists() ? element.Transform : null, element, out camera);

    /// <inheritdoc cref="GetLargestVisibleScreenRect(Transform,Bounds,out Camera)"/>
    public static ScreenRect GetLargestVisibleScreenRect(IVRKElement? element) => GetLargestVisibleScreenRect(element, out _);

    /// <inheritdoc cref="GetLargestVisibleScreenRect(Transform,Bounds,out Camera)"/>
    public static ScreenRect GetLargestVisibleScreenRect(IVRKElement? element, out Camera? camera) =>
        GetLargestVisibleScreenRect(element.Exists() ? element.transform : null, boxOf(element), out camera);

    /// <summary>
    /// The part of the screen that a thing takes up; where several cameras show it, the largest. A thing that reaches
    /// behind a camera is not shown by it. Empty if the thing is missing or nowhere to be seen.
    /// </summary>
    /// <param name="element">The thing.</param>
    /// <param name="bounds">Its box, in its own space.</param>
    /// <param name="camera">The camera that shows it so; null for what lies on the screen itself.</param>
    public static ScreenRect GetLargestVisibleScreenRect(Transform? element, Bounds bounds, out Camera? camera)
    {
        camera = null;

        if (!element.Exists())
        {
            return default;
        }

        Span<Vector3> corners = stackalloc Vector3[8];
        BoundsUtil.GetCorners3D(bounds, corners);
        var toWorld = element.LocalToWorld;

        foreach (ref var corner in corners)
        {
            corner = toWorld.TransformPoint(corner);
        }

        if (ScreenPoints.IsOnScreen(element.Object))
        {
            var screen = new ScreenRect(0, 0, Engine.Current.Drawing.ScreenSize.X, Engine.Current.Drawing.ScreenSize.Y);
            return ScreenRect.Intersection(ScreenRect.RectContainingPoints(corners), screen);
        }

        var largest = default(ScreenRect);

        foreach (var candidate in Camera.All)
        {
            var window = candidate.View;

            if ((!candidate.Target.Exists() || window.Exists())
                && candidate.Shows(element.Object.Layer)
                && tryProject(candidate, corners, out var rect))
            {
                var view = window.Exists() ? ScreenPoints.AreaOf(window.Transform) : candidate.PixelRect;
                var visible = ScreenRect.Intersection(rect, (ScreenRect)view);

                if (visible.Width * visible.Height >= largest.Width * largest.Height)
                {
                    (largest, camera) = (visible, candidate);
                }
            }
        }

        return largest;
    }

    /// <summary>Around an element as one camera sees it, also where that is beyond the screen's edge.</summary>
    /// <param name="camera">Null for what lies on the screen itself.</param>
    /// <param name="element">A missing one gives an empty rectangle.</param>
    public static ScreenRect ElementScreenRect(Camera? camera, IVRKElement? element) =>
        element.Exists() ? GetScreenRect(camera, new GlobalTransform(element.transform), boxOf(element)) : default;

    /// <inheritdoc cref="ScreenRect.FromTransformedBoundsInCamera"/>
    public static ScreenRect GetScreenRect(Camera? camera, GlobalTransform pose, Bounds bounds) =>
        ScreenRect.FromTransformedBoundsInCamera(bounds, pose, camera);

    private static Bounds boxOf(IVRKElement? element) =>
        element.Exists() ? Bounds.FromSize(Vector3.Zero, element.Size) : default;

    private static bool tryProject(Camera camera, ReadOnlySpan<Vector3> corners, out ScreenRect rect)
    {
        Span<Vector3> seen = stackalloc Vector3[8];
        rect = default;

        for (var i = 0; i < corners.Length; i++)
        {
            seen[i] = ScreenPoints.PointOf(corners[i], camera);

            if (seen[i].Z < camera.Near || seen[i].Z > camera.Far)
            {
                return false;
            }
        }

        rect = ScreenRect.RectContainingPoints(seen);
        return true;
    }
}
