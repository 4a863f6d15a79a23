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

    private readonly ScreenBorders borders = new();

    public Camera? Camera => borders.Camera;

    public ulong Version => measured().Version;

    /// <summary>Empty without a camera.</summary>
    public ScreenRect Rect => measured().Rect;

    protected override void OnStarted()
    {
        borders.Camera = Object.GetComponentInParents<Camera>();

        if (!Camera.Exists())
        {
            Log.Error($"MonoScreenBorders:{Name} has no Camera.", this);
        }
    }

    private ScreenBorders measured()
    {
        var screen = Engine.Current.Drawing.ScreenSize;
        (borders.Left, borders.Right) = ((int)(LeftBorder * screen.X), (int)(RightBorder * screen.X));
        (borders.Top, borders.Bottom) = ((int)(TopBorder * screen.Y), (int)(BottomBorder * screen.Y));
        return borders;
    }
}
