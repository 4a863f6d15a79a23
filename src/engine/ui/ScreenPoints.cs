using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>Finds points of the screen on flat things, wherever they lie or lean, and the other way round.</summary>
public static class ScreenPoints
{
    /// <summary>How many windows deep one sees. Two that show each other would go on for ever.</summary>
    internal const int Windows = 4;

    /// <summary>The line of sight through a point of the screen.</summary>
    /// <param name="point">In pixels from the lower left corner.</param>
    /// <param name="camera">Null for what lies on the screen itself.</param>
    public static Ray RayThrough(Vector2 point, Camera? camera) => rayThrough(point, camera, Windows);

    /// <summary>Finds the point of an object's own plane that shows at a point of the screen.</summary>
    /// <param name="thing">A rectangle, or anything that has a plane.</param>
    /// <param name="point">In pixels from the lower left corner.</param>
    /// <param name="camera">The camera of the hit or press; null for what lies on the screen itself.</param>
    /// <param name="local">Measured from the object's origin, in its own units.</param>
    /// <returns>False if the plane is seen from its side or lies behind the camera.</returns>
    public static bool TryFind(Transform thing, Vector2 point, Camera? camera, out Vector2 local) =>
        TryFind(thing, RayThrough(point, camera), camera.Exists(), out local, out _);

    /// <summary>Whether a point of the screen lies in a rectangle.</summary>
    public static bool Contains(RectTransform rect, Vector2 point, Camera? camera) =>
        TryFind(rect, point, camera, out var local) && rect.Rect.Contains(local);

    /// <summary>Whether the object lies on the screen itself, where no camera shows it.</summary>
    public static bool IsOnScreen(SceneObject thing) =>
        thing.GetComponentInParents<Canvas>() is var canvas && canvas.Exists() && canvas.Space == CanvasSpace.Screen;

    /// <summary>The last camera that draws the object, on the screen or behind a window; null for what lies on the screen itself.</summary>
    public static Camera? CameraOf(SceneObject thing)
    {
        if (IsOnScreen(thing))
        {
            return null;
        }

        Camera? last = null;
        Camera? behind = null;

        foreach (var camera in thing.Game.Drawing.Cameras)
        {
            if (!camera.Shows(thing.Layer))
            {
                continue;
            }

            if (!camera.Target.Exists())
            {
                last = camera;
            }
            else if (camera.View.Exists())
            {
                behind = camera;

                if (thing.Transform.IsWithin(camera.Transform))
                {
                    return camera;
                }
            }
        }

        return last.Exists() ? last : behind;
    }

    /// <summary>Where a point of an object's plane shows on the screen, in pixels from the lower left corner.</summary>
    public static Vector2 PointOf(Transform thing, Vector2 local) => pointOf(thing, local, CameraOf(thing.Object));

    /// <summary>The part of the screen that an object takes up, in pixels: around all of it where it leans.</summary>
    public static Rect AreaOf(Transform thing)
    {
        var (area, camera) = (Drawn.AreaOf(thing), CameraOf(thing.Object));
        var (low, high) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));

        for (var corner = 0; corner < 4; corner++)
        {
            var local = new Vector2((corner & 1) == 0 ? area.XMin : area.XMax, (corner & 2) == 0 ? area.YMin : area.YMax);
            var point = pointOf(thing, local, camera);
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        }

        return Rect.FromMinMax(low, high);
    }

    /// <summary>Where a point of the world shows on the screen, in pixels from the lower left corner. Its z is the distance from the camera.</summary>
    public static Vector3 PointOf(Vector3 world, Camera? camera) => pointOf(world, camera, Windows);

    internal static bool TryFind(Transform thing, in Ray ray, bool isInSpace, out Vector2 local, out float distance)
    {
        if (!isInSpace)
        {
            distance = 0;
            return findOnScreen(thing.LocalToWorld, ray.Origin, out local);
        }

        var toLocal = thing.WorldToLocal;
        var origin = toLocal.TransformPoint(ray.Origin);
        var direction = toLocal.TransformDirection(ray.Direction);
        distance = -origin.Z / direction.Z;
        var found = origin + (direction * distance);
        local = new Vector2(found.X, found.Y);
        return float.IsFinite(distance) && distance >= 0;
    }

    private static Ray rayThrough(Vector2 point, Camera? camera, int windows)
    {
        if (!camera.Exists())
        {
            return new Ray(new Vector3(point, 0), Vector3.UnitZ);
        }

        var view = camera.View;

        if (windows == 0 || !view.Exists())
        {
            return camera.ScreenToRay(point);
        }

        var outer = CameraOf(view.Object);
        TryFind(view.Transform, rayThrough(point, outer, windows - 1), outer.Exists(), out var local, out _);
        return camera.ViewportToRay((local - view.Area.Min) / view.Area.Size);
    }

    private static Vector2 pointOf(Transform thing, Vector2 local, Camera? camera) =>
        PointOf(thing.TransformPoint(new Vector3(local, 0)), camera).AsVector2();

    private static Vector3 pointOf(Vector3 world, Camera? camera, int windows)
    {
        if (!camera.Exists())
        {
            return world;
        }

        var view = camera.View;

        if (windows == 0 || !view.Exists())
        {
            return camera.WorldToScreen(world);
        }

        var seen = camera.WorldToViewport(world);
        var inView = view.Area.Min + (seen.AsVector2() * view.Area.Size);
        var onScreen = pointOf(view.Transform.TransformPoint(new Vector3(inView, 0)), CameraOf(view.Object), windows - 1);
        return onScreen with { Z = seen.Z };
    }

    /// <summary>The screen is seen as from infinitely far, so that depth doesn't matter: two equations are enough.</summary>
    private static bool findOnScreen(in Matrix4 toScreen, Vector3 point, out Vector2 local)
    {
        var (x, y) = (point.X - toScreen[0, 3], point.Y - toScreen[1, 3]);
        var size = (toScreen[0, 0] * toScreen[1, 1]) - (toScreen[0, 1] * toScreen[1, 0]);
        local = new Vector2((x * toScreen[1, 1]) - (y * toScreen[0, 1]), (y * toScreen[0, 0]) - (x * toScreen[1, 0])) / size;
        return size != 0;
    }
}
