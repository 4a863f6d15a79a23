/*
 * Turns colours into vectors that painters can mix, darken and lighten, and back into SKColor for
 * the canvas. Of leaves out the alpha, so Color takes it anew.
 */
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>Colours as numbers to calculate with, each part from 0 to 1.</summary>
internal readonly record struct Tones(Vector3 Main, Vector3 Deep, Vector3 Light)
{
    public Tones(ArtColors colors)
        : this(Of(colors.Main), Of(colors.Deep), Of(colors.Light))
    {
    }

    public static Tones Mix(Tones from, Tones to, float t) => new(
        Vector3.Lerp(from.Main, to.Main, t), Vector3.Lerp(from.Deep, to.Deep, t), Vector3.Lerp(from.Light, to.Light, t));

    public static Vector3 Of(SKColor color) => new(color.Red / 255f, color.Green / 255f, color.Blue / 255f);

    public static SKColor Color(Vector3 tone, float alpha = 1)
    {
        // Sums may leave the range, so they are clamped before the cast. The cast cuts off
        // decimals, and the added half makes it round: 0.5 becomes 128 and 1 stays 255.
        var bytes = Vector3.Clamp(tone, Vector3.Zero, Vector3.One) * 255 + new Vector3(0.5f);

        return new SKColor((byte)bytes.X, (byte)bytes.Y, (byte)bytes.Z, (byte)(Math.Clamp(alpha, 0, 1) * 255 + 0.5f));
    }

    /// <summary>Adds light without ever going past white.</summary>
    public static Vector3 Lighten(Vector3 tone, Vector3 light) =>
        Vector3.One - (Vector3.One - tone) * (Vector3.One - Vector3.Clamp(light, Vector3.Zero, Vector3.One));
}
