using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>Shows a picture over the piece's whole area. One without pixels shows nothing.</summary>
public sealed class Image : Visual
{
    private Picture? picture;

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

    /// <summary>The camera whose window this is.</summary>
    internal Camera? Behind { get; set; }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        if (picture?.Pixels is not { } pixels)
        {
            return;
        }

        if (painter.Leans)
        {
            pixels = picture.PixelsAt(painter.PixelsPerUnit * size.X / pixels.Width);
        }

        painter.Canvas.DrawImage(pixels, new SKRect(0, 0, size.X, size.Y), painter.SamplingOf(pixels, size.X), painter.Picture(ShownTint));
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
