/*
 * Fades colours towards their brightness, then adds a shine: for pictures through the filter, for
 * single colours in Of, so both need the same weights.
 */
using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>How the colours of a whole still are changed.</summary>
internal sealed class Shade(float gray, Color shine) : Recoloring(filterOf(gray, shine))
{
    public Color Of(Color color)
    {
        var bright = (0.3f * color.R) + (0.59f * color.G) + (0.11f * color.B);
        var lost = Color.Lerp(color, new Color(bright, bright, bright, color.A), gray);
        return new Color(lost.R + shine.R, lost.G + shine.G, lost.B + shine.B, color.A);
    }

    private static SKColorFilter filterOf(float gray, Color shine)
    {
        // Each row's factors add up to 1, so grays change only by the shine: gray 0.5 makes red's
        // row 0.65, 0.295, 0.055.
        var (own, red, green, blue) = (1 - gray, 0.3f * gray, 0.59f * gray, 0.11f * gray);
        return SKColorFilter.CreateColorMatrix(
        [
            own + red, green, blue, 0, shine.R,
            red, own + green, blue, 0, shine.G,
            red, green, own + blue, 0, shine.B,
            0, 0, 0, 1, 0,
        ]);
    }
}
