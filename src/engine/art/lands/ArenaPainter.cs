/*
 * Draws a ring of standing stones around a beam of light with two figures in it, from back to
 * front on one canvas. Paint lays sky, ridges, mist and lit ground, then the stones behind, the
 * beam, the figures and last the stones in front, because later steps cover earlier ones. Both
 * passes over the stones draw from one ArtRandom by ref, so their order decides which height a
 * stone gets. Lengths are in heights of the picture: y runs from 0 at the top to 1, x from 0 to
 * stage.Width.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>A ring of standing stones, and two who meet in its light.</summary>
internal static class ArenaPainter
{
    private const int stones = 13;

    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 30);
        var center = new Vector2(stage.Width / 2, 0.8f);
        // Half axes of the flat ellipse on which the stones stand. A picture of width 1 gets 0.46,
        // and from a width of about 1.35 on it stays at 0.62.
        var reach = new Vector2(Math.Min(0.62f, stage.Width * 0.46f), 0.13f);
        SkyPainter.Paint(stage);
        RidgePainter.Paint(stage, 0);
        RidgePainter.Paint(stage, 1);
        Silhouette.PaintMist(stage, 0.45f, 0.85f, 0.5f);
        RidgePainter.Paint(stage, 2);
        paintGround(stage, center, reach);
        paintStones(stage, center, reach, isFront: false, ref random);
        paintBeam(stage, center);
        PassengerPainter.Paint(stage, "berserker", center + new Vector2(-reach.X * 0.22f, 0.05f), 0.24f);
        PassengerPainter.Paint(stage, "sentinel", center + new Vector2(reach.X * 0.22f, 0.05f), 0.24f, isMirrored: true);
        paintStones(stage, center, reach, isFront: true, ref random);
    }

    private static void paintGround(ArtStage stage, Vector2 center, Vector2 reach)
    {
        var tones = stage.TonesAt(center.X);
        // A circle of radius 1 around the origin, which the matrix stretches to an ellipse and
        // moves to the center. It fades to nothing at its rim, inside the rectangle drawn below,
        // so no edge of that shows.
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(0, 0), 1, [Tones.Color(tones.Light, 0.75f), Tones.Color(tones.Main, 0.35f), Tones.Color(tones.Main, 0)],
            [0, 0.5f, 1], SKShaderTileMode.Clamp, SKMatrix.CreateScaleTranslation(reach.X, reach.Y * 1.1f, center.X, center.Y));
        using var paint = new SKPaint { Shader = shader };
        stage.Canvas.DrawRect(0, 0.6f, stage.Width, 0.4f, paint);
    }

    private static void paintStones(ArtStage stage, Vector2 center, Vector2 reach, bool isFront, ref ArtRandom random)
    {
        for (var i = 0; i < stones; i++)
        {
            // With y growing downwards, a positive sine is the near half. Stones 0 to 5 lie there,
            // and 2 and 3 are dropped for being too close to the middle. A dropped stone takes no
            // random number.
            var (sin, cos) = MathF.SinCos((i + 0.5f) / stones * MathF.Tau);

            // In front, the middle stays free.
            if (sin > 0 == isFront && (!isFront || MathF.Abs(cos) > 0.55f))
            {
                // Turns the sine into nearness, from 0 at the back of the ring to 1 at its front.
                paintStone(stage, center + new Vector2(cos, sin) * reach, (sin + 1) / 2, center.X, ref random);
            }
        }
    }

    private static void paintStone(ArtStage stage, Vector2 foot, float near, float center, ref ArtRandom random)
    {
        var tones = stage.TonesAt(foot.X);
        var body = Vector3.Lerp(tones.Main * 0.55f, tones.Deep * 0.35f, near);
        // Negative to the right of the center, which mirrors the stone, so that positive x in at
        // points to the beam on both sides. The lit side below relies on this.
        var width = float.Lerp(0.042f, 0.085f, near) * (center > foot.X ? 1 : -1);
        var height = float.Lerp(0.3f, 0.62f, near) * random.Range(0.7f, 1.1f);
        var top = foot.Y - height;
        Silhouette.Fill(
            stage, body * 0.8f, Vector3.Lerp(body, tones.Light, 0.25f * (1 - near)), top, foot.Y,
            at(-0.56f, 0), at(-0.42f, 0.94f), at(-0.1f, 1), at(0.44f, 0.9f), at(0.56f, 0));

        // The side that faces the beam.
        Silhouette.Fill(
            stage, Vector3.Lerp(body, tones.Light, 0.5f), Vector3.Lerp(body, tones.Light, 0.72f), top, foot.Y,
            at(0.2f, 0), at(0.16f, 0.95f), at(0.44f, 0.9f), at(0.56f, 0));

        SKPoint at(float x, float y) => new(foot.X + x * width, foot.Y - y * height);
    }

    private static void paintBeam(ArtStage stage, Vector2 foot)
    {
        const float half = 0.1f;
        var light = stage.TonesAt(foot.X).Light;
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(foot.X - half, 0), new SKPoint(foot.X + half, 0),
            [Tones.Color(light, 0), Tones.Color(Tones.Lighten(light, new Vector3(0.5f)), 0.7f), Tones.Color(light, 0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Screen };
        stage.Canvas.DrawRect(foot.X - half, 0, half * 2, foot.Y, paint);
        // Covers the lower end of the beam, where its rectangle stops short.
        Flare.Paint(stage.Canvas, foot, half * 3.4f, light, 0.9f);
    }
}
