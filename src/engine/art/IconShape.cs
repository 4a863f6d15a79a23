using SkiaSharp;

namespace vrk.engine.art;

/// <summary>A small picture of one colour and its shades, sharp at every size. May be drawn from any thread.</summary>
public sealed class IconShape
{
    /// <summary>The side of the square that icons are designed in.</summary>
    internal const float Side = 24;

    private readonly IconLayer[] layers;

    internal IconShape(params IconLayer[] layers) => this.layers = layers;

    internal IReadOnlyList<IconLayer> Layers => layers;

    /// <summary>Draws it as large as fits the middle of the bounds, in the paint's colour.</summary>
    public void Draw(SKCanvas canvas, SKRect bounds, SKPaint paint)
    {
        var scale = Math.Min(bounds.Width, bounds.Height) / Side;
        var color = paint.Color;
        canvas.Save();
        canvas.Translate(bounds.MidX - Side / 2 * scale, bounds.MidY - Side / 2 * scale);
        canvas.Scale(scale);

        foreach (var layer in layers)
        {
            paint.Color = shaded(layer.Own?.WithAlpha(color.Alpha) ?? color, layer.Shade);
            canvas.DrawPath(layer.Path, paint);
        }

        canvas.Restore();
        paint.Color = color;
    }

    private static SKColor shaded(SKColor color, float shade)
    {
        var toward = shade > 0 ? 255 : 0;
        var share = Math.Abs(shade);

        byte part(byte value) => (byte)(value + (toward - value) * share);

        return new SKColor(part(color.Red), part(color.Green), part(color.Blue), color.Alpha);
    }
}
