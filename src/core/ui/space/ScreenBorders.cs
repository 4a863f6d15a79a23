using vrk.engine.drawing;

namespace vrk.core.ui.space;

/// <summary>The part of what a camera shows that lies within borders, which are as wide as so many pixels. Empty without a camera.</summary>
public sealed class ScreenBorders : VersionedModel
{
    private Camera? camera;
    private int left;
    private int right;
    private int top;
    private int bottom;
    private Rect seen;
    private ScreenRect rect;
    private ulong known;

    public Camera? Camera
    {
        get => camera;
        set => change(ref camera, value);
    }

    public int Left
    {
        get => left;
        set => change(ref left, value);
    }

    public int Right
    {
        get => right;
        set => change(ref right, value);
    }

    public int Top
    {
        get => top;
        set => change(ref top, value);
    }

    public int Bottom
    {
        get => bottom;
        set => change(ref bottom, value);
    }

    public override ulong Version
    {
        get
        {
            // The screen changes without telling anybody.
            change(ref seen, camera.Exists() ? camera.PixelRect : default);
            return base.Version;
        }
    }

    public ScreenRect Rect
    {
        get
        {
            if (Version is var version && version != known)
            {
                known = version;
                rect = camera.Exists() ? new ScreenRect(seen.X + left, seen.Y + bottom, seen.Width - left - right, seen.Height - top - bottom) : default;
            }

            return rect;
        }
    }
}
