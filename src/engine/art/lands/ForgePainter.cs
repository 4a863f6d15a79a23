/*
 * Draws a burning mountain behind a row of dark towers, from back to front. Paint sets a flare
 * behind the peak, fills the mountain with the corners from slopesOf, lets the streams run down,
 * lights the crater with a smaller flare and puts the roofs at the lower edge. The streams and the
 * second flare start at top + 0.03, which is the crater's floor in slopesOf, so these have to
 * change together. One ArtRandom goes by ref through slopes, streams and roofs in that order.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>A mountain of fire above the roofs of the smiths.</summary>
internal static class ForgePainter
{
    private const float top = 0.27f;
    private const float reach = 0.85f;
    private const float crater = 0.09f;
    private const int streams = 4;
    private const int roofs = 9;

    private static readonly Vector3 fire = new(1, 0.55f, 0.2f);

    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 30);
        var center = stage.Width / 2;
        var deep = stage.TonesAt(stage.Width * 0.6f).Deep;
        SkyPainter.Paint(stage);
        RidgePainter.Paint(stage, 0);
        RidgePainter.Paint(stage, 1);
        Flare.Paint(stage.Canvas, new Vector2(center, top), 0.6f, fire, 0.95f);
        Silhouette.Fill(stage, deep * 0.9f, deep * 0.3f, top, 1, slopesOf(center, ref random));

        for (var i = 0; i < streams; i++)
        {
            // The four streams get the sides -1.5, -0.5, 0.5 and 1.5, even around the middle.
            paintStream(stage, center, i - (streams - 1) / 2f, ref random);
        }

        Flare.Paint(stage.Canvas, new Vector2(center, top + 0.03f), 0.2f, fire, 1);

        for (var i = 0; i < roofs; i++)
        {
            // roofs / 2 is a whole division: 9 roofs give steps from -4 to 4, up to 0.46 of the
            // width to either side. An even count would sit off center.
            var foot = new Vector2(center + (i - roofs / 2) * stage.Width * 0.115f + random.Range(-0.03f, 0.03f), 1);
            TowerPainter.Paint(stage, new Tower(foot, random.Range(0.05f, 0.075f), random.Range(0.16f, 0.34f), deep * 0.35f, deep * 0.2f, 1), ref random);
        }
    }

    private static SKPoint[] slopesOf(float center, ref ArtRandom random)
    {
        const int steps = 60;
        var noise = new Noise((uint)random.Next());
        var corners = new SKPoint[steps + 3];

        for (var i = 0; i <= steps; i++)
        {
            var t = i / (float)steps * 2 - 1;
            var away = MathF.Abs(t) - crater;
            // Within the crater, away is negative and the floor is flat; a broken power of it
            // would be NaN. Outside, a power below 1 falls steeply at first and then flattens: at
            // the foot, away is 0.91 and the fall about 0.62, before the noise.
            var fall = away < 0 ? 0.03f : 0.66f * MathF.Pow(away, 0.62f) + (noise.Layers(i * 0.5f, 4, 0.6f) - 0.5f) * 0.06f;
            corners[i] = new SKPoint(center + t * reach, top + fall);
        }

        // Two corners just below the picture close the shape. Right comes before left, as the
        // slope ends on the right.
        corners[^2] = new SKPoint(center + reach, 1.01f);
        corners[^1] = new SKPoint(center - reach, 1.01f);
        return corners;
    }

    /// <param name="stage">The picture.</param>
    /// <param name="center">The middle of the mountain.</param>
    /// <param name="side">How far aside the stream begins, and where it leans.</param>
    /// <param name="random">Bends it.</param>
    private static void paintStream(ArtStage stage, float center, float side, ref ArtRandom random)
    {
        using var builder = new SKPathBuilder();
        var x = center + side * 0.03f;
        builder.MoveTo(x, top + 0.03f);

        for (var y = top + 0.09f; y < 1; y += 0.06f)
        {
            // An outer stream moves outwards by at least 1.5 * 0.045 * 0.3 = 0.020 a step, more
            // than the 0.018 it may bend back. The inner ones, at a third of that, can turn
            // towards the middle.
            x += side * 0.045f * random.Range(0.3f, 1.3f) + random.Range(-0.018f, 0.018f);
            builder.LineTo(x, y);
        }

        using var path = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeJoin = SKStrokeJoin.Round, BlendMode = SKBlendMode.Screen };
        // From wide and faint to narrow and bright over the same path, which makes a hot core
        // within a glow.
        stroke(0.045f, fire * 0.9f, 0.28f);
        stroke(0.018f, fire, 0.8f);
        stroke(0.007f, new Vector3(1, 0.93f, 0.65f), 1);

        void stroke(float width, Vector3 color, float strength)
        {
            paint.StrokeWidth = width;
            paint.Color = Tones.Color(color, strength);
            stage.Canvas.DrawPath(path, paint);
        }
    }
}
