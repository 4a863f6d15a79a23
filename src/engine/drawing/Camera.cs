using System.Collections.Immutable;

namespace vrk.engine.drawing;

/// <summary>
/// Shows what lies before it, along its forward axis, on a part of the screen. Cameras draw by depth, the lowest first.
/// Screen points are pixels from the lower left corner; their z is the distance from the camera.
/// </summary>
public sealed class Camera : Drawn
{
    private bool orthographic;
    private float size = 5;
    private float fieldOfView = 60;
    private float leastAspect;
    private Vector2 sway;
    private float near = 0.1f;
    private float far = 1000;
    private float depth;
    private int layers = ~0;
    private Rect viewport = new(0, 0, 1, 1);
    private Color? background;
    private Picture? target;

    /// <summary>All that are switched on, in the order in which they draw.</summary>
    public static ImmutableArray<Camera> All => Engine.Current.Drawing.Cameras;

    /// <summary>The one that shows the world: of those that draw on the screen the first, since the others draw over it.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in All)
            {
                if (!camera.Target.Exists())
                {
                    return camera;
                }
            }

            return null;
        }
    }

    [Authored]
    public bool Orthographic
    {
        get => orthographic;
        set => Change(ref orthographic, value);
    }

    /// <summary>Half the height of what an orthographic camera shows, in units.</summary>
    [Authored]
    public float Size
    {
        get => size;
        set => Change(ref size, value);
    }

    /// <summary>The vertical angle of a perspective camera, in degrees.</summary>
    [Authored]
    public float FieldOfView
    {
        get => fieldOfView;
        set => Change(ref fieldOfView, value);
    }

    /// <summary>
    /// Width to height of the narrowest screen that the field of view is meant for. It grows on narrower ones, which show as much from
    /// left to right, and more above and below.
    /// </summary>
    [Authored]
    public float LeastAspect
    {
        get => leastAspect;
        set => Change(ref leastAspect, value);
    }

    /// <summary>
    /// How far a perspective camera is turned about x and y, in degrees so small that all it shows is merely shifted. What faces the camera
    /// still does, and is drawn as quickly.
    /// </summary>
    [Authored]
    public Vector2 Sway
    {
        get => sway;
        set => Change(ref sway, value);
    }

    [Authored]
    public float Near
    {
        get => near;
        set => Change(ref near, value);
    }

    [Authored]
    public float Far
    {
        get => far;
        set => Change(ref far, value);
    }

    [Authored]
    public float Depth
    {
        get => depth;
        set
        {
            if (Change(ref depth, value) && ActiveAndEnabled)
            {
                Object.Game.Drawing.Rearranged(null);
            }
        }
    }

    /// <summary>One bit for each layer that the camera shows.</summary>
    [Authored]
    public int Layers
    {
        get => layers;
        set => Change(ref layers, value);
    }

    /// <summary>One bit for each layer whose colliders pointers meet through this camera.</summary>
    [Authored]
    public int PointerLayers { get; set; }

    /// <summary>The part of the screen, from (0, 0) at the lower left to (1, 1).</summary>
    [Authored]
    public Rect Viewport
    {
        get => viewport;
        set => Change(ref viewport, value);
    }

    /// <summary>Fills the viewport first; null leaves what is there.</summary>
    [Authored]
    public Color? Background
    {
        get => background;
        set => Change(ref background, value);
    }

    /// <summary>A picture that the camera draws on in place of the screen.</summary>
    public Picture? Target
    {
        get => target;
        set => Change(ref target, value);
    }

    /// <summary>
    /// The image that shows <see cref="Target"/>, wherever it hangs: a window into what the camera sees. Pointers go through it, and points
    /// of the screen are found behind it. What is seen so lies below the camera, or on a layer that no other camera shows.
    /// </summary>
    public Image? View
    {
        get => field.Exists() ? field : null;
        set
        {
            if (field.Exists() && field.Behind == this)
            {
                field.Behind = null;
            }

            field = value;

            if (value.Exists())
            {
                value.Behind = this;
            }
        }
    }

    /// <summary>Raised before the camera draws, for what must be placed for this camera.</summary>
    public SceneEvent<Camera> OnBeforeDrawing { get; } = new();

    public Rect PixelRect
    {
        get
        {
            var screen = SurfaceSize;
            return new Rect(viewport.X * screen.X, viewport.Y * screen.Y, viewport.Width * screen.X, viewport.Height * screen.Y);
        }
    }

    /// <summary>The size of what the camera draws on, in pixels.</summary>
    internal Vector2 SurfaceSize => target?.Size ?? Object.Game.Drawing.ScreenSize;

    private Matrix4 projection
    {
        get
        {
            var pixels = PixelRect;
            var aspect = pixels.Width / pixels.Height;

            if (orthographic)
            {
                return Matrix4.Orthographic(size * 2 * aspect, size * 2, near, far);
            }

            var shift = sway * (MathF.PI / 180 / steepness);
            return Matrix4.Translate(new Vector3(-shift.Y / aspect, shift.X, 0))
                * Matrix4.Perspective(2 * MathF.Atan(steepness) * 180 / MathF.PI, aspect, near, far);
        }
    }

    /// <summary>How many times higher the picture is than on the narrowest screen that the field of view is meant for.</summary>
    private float growth => MathF.Max(1, leastAspect * PixelRect.Height / PixelRect.Width);

    /// <summary>How far up the camera sees at a distance of one.</summary>
    private float steepness => MathF.Tan(fieldOfView * MathF.PI / 360) * growth;

    /// <summary>From the world to the range −1 to 1 on each axis of the viewport.</summary>
    public Matrix4 WorldToClip => projection * Matrix4.Trs(Transform.Position, Transform.Rotation, Vector3.One).Inverse;

    public Vector3 WorldToViewport(Vector3 world)
    {
        var clip = WorldToClip.ProjectPoint(world);
        return new Vector3((clip.X + 1) / 2, (clip.Y + 1) / 2, distanceTo(world));
    }

    public Vector3 WorldToScreen(Vector3 world) => ViewportToScreen(WorldToViewport(world));

    public Vector3 ViewportToScreen(Vector3 point)
    {
        var pixels = PixelRect;
        return new Vector3(pixels.X + (point.X * pixels.Width), pixels.Y + (point.Y * pixels.Height), point.Z);
    }

    public Vector3 ScreenToViewport(Vector3 point)
    {
        var pixels = PixelRect;
        return new Vector3((point.X - pixels.X) / pixels.Width, (point.Y - pixels.Y) / pixels.Height, point.Z);
    }

    /// <summary>The point of the world that shows at a screen point, at the distance from the camera that its z gives.</summary>
    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(ScreenToViewport(point));

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var ray = ViewportToRay(new Vector2(point.X, point.Y));
        var along = Vector3.Dot(ray.Direction, Transform.Forward);
        return ray.Origin + (ray.Direction * ((point.Z - distanceTo(ray.Origin)) / along));
    }

    public Ray ScreenToRay(Vector2 point)
    {
        var viewportPoint = ScreenToViewport(new Vector3(point, 0));
        return ViewportToRay(new Vector2(viewportPoint.X, viewportPoint.Y));
    }

    /// <summary>The ray of sight through a point of the viewport, from the near plane on.</summary>
    public Ray ViewportToRay(Vector2 point)
    {
        var toWorld = WorldToClip.Inverse;
        var clip = new Vector2((point.X * 2) - 1, (point.Y * 2) - 1);
        var from = toWorld.ProjectPoint(new Vector3(clip, 0));
        var to = toWorld.ProjectPoint(new Vector3(clip, 1));
        return new Ray(from, Vector3.Normalize(to - from));
    }

    /// <summary>How high the part of the world is that the camera shows at the distance of a point.</summary>
    public float HeightAt(Vector3 world) => orthographic ? size * 2 : 2 * distanceTo(world) * steepness;

    /// <summary>How much farther the upper and the lower edge are from the middle there than on a screen as wide as the field of view is meant for.</summary>
    public float ExtraHeightAt(Vector3 world) => orthographic ? 0 : HeightAt(world) * (1 - (1 / growth)) / 2;

    public bool Shows(int layer) => (layers & (1 << layer)) != 0;

    /// <summary>From the world to pixels of the picture, whose rows run downwards.</summary>
    internal Matrix4 ToPixels()
    {
        var pixels = PixelRect;
        var top = SurfaceSize.Y - pixels.Y - pixels.Height;
        var half = new Vector3(pixels.Width / 2, -pixels.Height / 2, 1);
        return Matrix4.Translate(new Vector3(pixels.X + half.X, top - half.Y, 0)) * Matrix4.Scale(half) * WorldToClip;
    }

    private float distanceTo(Vector3 world) => Vector3.Dot(world - Transform.Position, Transform.Forward);
}
