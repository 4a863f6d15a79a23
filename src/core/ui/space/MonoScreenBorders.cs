using vrk.engine.drawing;

namespace vrk.core.ui.space;

/// <summary>
/// The part of the screen in which nothing is cut off or covered, for the nearest <see cref="Camera"/> at or above it. The borders
/// are parts of the screen's width or height.
/// </summary>
public sealed class MonoScreenBorders : Component, IVersionedModel
{
    [Authored]
    public float LeftBorder = 0.1f;

    [Authored]
    public float TopBorder = 0.1f;

    [Authored]
    public float RightBorder = 0.1f;

    [Authored]
    public float BottomBorder = 0.1f;

    private ScreenRect rect;
    private ulong version = 1;

    public Camera? Camera { get; private set; }

    public ulong Version
    {
        get
        {
            update();
            return version;
        }
    }

    /// <summary>Empty without a camera.</summary>
    public ScreenRect Rect
    {
        get
        {
            update();
            return rect;
        }
    }

    protected override void OnStarted()
    {
        Camera = Object.GetComponentInParents<Camera>();

        if (!Camera.Exists())
        {
            Log.Error($"MonoScreenBorders:{Name} has no Camera.", this);
        }
    }

    private void update()
    {
        var current = Camera.Exists() ? measure(Camera) : default;

        if (current != rect)
        {
            rect = current;
            version++;
        }
    }

    private ScreenRect measure(Camera camera)
    {
        var (seen, screen) = (camera.PixelRect, Engine.Current.Drawing.ScreenSize);
        var (left, right) = (MathF.Floor(LeftBorder * screen.X), MathF.Floor(RightBorder * screen.X));
        var (top, bottom) = (MathF.Floor(TopBorder * screen.Y), MathF.Floor(BottomBorder * screen.Y));
        return new ScreenRect(seen.X + left, seen.Y + bottom, seen.Width - left - right, seen.Height - top - bottom);
    }
}
