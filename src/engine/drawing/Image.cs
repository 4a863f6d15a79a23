using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>Shows a picture over the piece's whole area. One without pixels shows nothing.</summary>
public sealed class Image : Visual
{
    private Picture? picture;
    private bool covers;

    /// <summary>Keeps the picture's proportions: what then reaches over the area is cut off.</summary>
    [Authored]
    public bool Covers
    {
        get => covers;
        set => Change(ref covers, value);
    }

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

        if (covers)
        {
            var scale = Math.Max(size.X / pixels.Width, size.Y / pixels.Height);
            var (width, height) = (size.X / scale, size.Y / scale);
            var part = SKRect.Create((pixels.Width - width) / 2, (pixels.Height - height) / 2, width, height);
            painter.Canvas.DrawImage(
                pixels, part, new SKRect(0, 0, size.X, size.Y), painter.SamplingOf(pixels, pixels.Width * scale), painter.Picture(ShownTint));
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
