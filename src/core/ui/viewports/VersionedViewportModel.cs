using vrk.engine.drawing;

namespace vrk.core.ui.viewports;

/// <summary>The picture behind a window, as large as the window needs it.</summary>
public sealed class VersionedViewportModel : VersionedModel, IDisposable
{
    /// <summary>The shortest side of the picture, in pixels.</summary>
    public const int MIN_TEX_SIZE = 16;

    /// <summary>The longest one. A larger window shows its picture enlarged.</summary>
    public const int MAX_TEX_SIZE = 2048;

    private Vector2 size = new(10);
    private float pixelsPerMeter = 100;
    private VersionedViewportCamera? camera;
    private Picture? picture;

    /// <summary>That of the window, in its own units.</summary>
    public Vector2 Size
    {
        get => size;
        set => change(ref size, value);
    }

    /// <summary>How many pixels there are to a unit.</summary>
    public float PixelsPerMeter
    {
        get => pixelsPerMeter;
        set => change(ref pixelsPerMeter, value);
    }

    public VersionedViewportCamera? MousethroughCamera
    {
        get => camera;
        set => change(ref camera, value);
    }

    /// <summary>Another one when the size has changed by a pixel. The one before is gone then.</summary>
    public Picture RenderTexture
    {
        get
        {
            var (width, height) = PixelsOf(size, pixelsPerMeter);

            if (!picture.Exists() || picture.Size != new Vector2(width, height))
            {
                if (size is { X: <= 0, Y: <= 0 })
                {
                    Log.Warning("Viewport has size zero.");
                }

                Dispose();
                picture = Picture.Empty(width, height);
            }

            return picture;
        }
    }

    /// <summary>How large a picture a window needs. One that is too large keeps its proportions.</summary>
    public static (int Width, int Height) PixelsOf(Vector2 size, float pixelsPerMeter)
    {
        var wanted = size * pixelsPerMeter;
        var longest = MathF.Max(wanted.X, wanted.Y);

        if (longest >= MAX_TEX_SIZE)
        {
            wanted *= MAX_TEX_SIZE / longest;
        }

        return (sideOf(wanted.X), sideOf(wanted.Y));
    }

    public void Dispose()
    {
        Engine.Current.Resources.Unload(picture);
        picture = null;
    }

    private static int sideOf(float wanted) => wanted > MIN_TEX_SIZE ? (int)Math.Min(wanted, MAX_TEX_SIZE) : MIN_TEX_SIZE;
}
