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

        var scale = covers ? Math.Max(size.X / pixels.Width, size.Y / pixels.Height) : size.X / pixels.Width;
        var sampling = painter.SamplingOf(pixels, pixels.Width * scale);

        // A still is drawn once and may take longer for it.
        if (painter.Leans || !painter.IsInStill)
        {
            pixels = picture.PixelsAt(painter.PixelsPerUnit * scale, painter.Leans);
            sampling = new SKSamplingOptions(SKFilterMode.Linear);
        }

        var part = SKRect.Create(pixels.Width, pixels.Height);

        if (covers)
        {
            scale = Math.Max(size.X / pixels.Width, size.Y / pixels.Height);
            part.Inflate(((size.X / scale) - pixels.Width) / 2, ((size.Y / scale) - pixels.Height) / 2);
        }

        painter.Canvas.DrawImage(pixels, part, new SKRect(0, 0, size.X, size.Y), sampling, painter.Picture(ShownTint));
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
