using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>The sea below a great dark sun, seen from the rocks where somebody stands.</summary>
internal static class ShorePainter
{
    private const float water = 0.75f;
    private const int steps = 40;

    public static void Paint(ArtStage stage)
    {
        MirrorPainter.Paint(stage, water, static above => RidgePainter.Paint(above, 1));
        PassengerPainter.PaintWanderer(stage, new Vector2(stage.Width * 0.26f, 0.94f), 0.32f);
        PaintRocks(stage, 0.44f, 0.3f);
    }

    /// <summary>Dark ground near the one who looks.</summary>
    /// <param name="stage">The picture.</param>
    /// <param name="left">How far it reaches from the left edge, as a part of the width.</param>
    /// <param name="right">And from the right one.</param>
    public static void PaintRocks(ArtStage stage, float left, float right)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 13);
        paintRock(stage, new Noise((uint)random.Next()), 0, stage.Width * left);
        paintRock(stage, new Noise((uint)random.Next()), stage.Width, stage.Width * (1 - right));
    }

    private static void paintRock(ArtStage stage, Noise noise, float edge, float end)
    {
        var deep = stage.TonesAt(edge).Deep;
        var corners = new SKPoint[steps + 2];

        for (var i = 0; i <= steps; i++)
        {
            var t = i / (float)steps;
            corners[i] = new SKPoint(float.Lerp(edge, end, t), 0.86f + 0.15f * t * t + (noise.Layers(t * 9, 4, 0.55f) - 0.5f) * 0.05f);
        }

        corners[^1] = new SKPoint(edge, 1.02f);
        Silhouette.Fill(stage, deep * 0.34f, deep * 0.12f, 0.84f, 1, corners);
    }
}
