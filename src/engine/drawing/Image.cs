using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>Shows a picture over the piece's whole area. One without pixels shows nothing.</summary>
public sealed class Image : Visual
{
    private Picture? picture;
    private bool keepsAspect;
    private float border;

    [Authored]
    public Picture? Picture
    {
        get => picture;
        set
        {
            var old = picture;

            if (Change(ref picture, value) && ActiveAndEnabled)
            {
                old?.Leave(this);
                value?.Join(this);
            }
        }
    }

    /// <summary>Fits the whole picture into the area without stretching it.</summary>
    [Authored("keepAspect")]
    public bool KeepsAspect
    {
        get => keepsAspect;
        set => Change(ref keepsAspect, value);
    }

    /// <summary>How many of the picture's outer pixels keep their size on each side while the middle stretches.</summary>
    [Authored]
    public float Border
    {
        get => border;
        set => Change(ref border, value);
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        if (picture?.Pixels is not { } pixels)
        {
            return;
        }

        var bounds = new SKRect(0, 0, size.X, size.Y);
        var paint = painter.Picture(ShownTint);

        if (border > 0)
        {
            var edge = (int)Math.Min(border, (Math.Min(pixels.Width, pixels.Height) - 1) / 2);
            var middle = new SKRectI(edge, edge, pixels.Width - edge, pixels.Height - edge);
            painter.Canvas.DrawImageNinePatch(pixels, middle, bounds, SKFilterMode.Linear, paint);
        }
        else
        {
            var target = keepsAspect ? bounds.AspectFit(new SKSize(pixels.Width, pixels.Height)) : bounds;

            if (painter.Leans)
            {
                pixels = picture.PixelsAt(painter.PixelsPerUnit * target.Width / pixels.Width);
            }

            painter.Canvas.DrawImage(pixels, target, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        }
    }

    internal override void Switched(bool on)
    {
        base.Switched(on);

        if (on)
        {
            picture?.Join(this);
        }
        else
        {
            picture?.Leave(this);
        }
    }
}
