/*
 * Hands colours to Skia channel by channel, without scaling or premultiplying.
 */
using SkiaSharp;

namespace vrk.engine.drawing;

internal static class SkiaForms
{
    public static SKColorF ToSkia(this Color color) => new(color.R, color.G, color.B, color.A);
}
