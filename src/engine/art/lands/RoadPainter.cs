/*
 * Paints the whole road scene from back to front: sky, two far ridges, a glow, the castle, its
 * hill, a nearer ridge, the road and the wanderer. Each step covers part of the one before, so the
 * order of calls matters. The gate is the shared anchor: glow, towers, hill and road are all
 * placed from it.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>A road that winds to a far castle.</summary>
internal static class RoadPainter
{
    private const int steps = 40;

    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 30);
        var tones = stage.TonesAt(stage.Width * 0.6f);
        var gate = new Vector2(stage.Width * 0.58f, 0.56f);
        SkyPainter.Paint(stage);
        RidgePainter.Paint(stage, 0);
        RidgePainter.Paint(stage, 1);
        Flare.Paint(stage.Canvas, gate - new Vector2(0, 0.1f), 0.5f, tones.Light, 0.8f);

        // From the edges inwards.
        for (var i = 6; i >= 0; i--)
        {
            // Even towers go right and odd ones left, the outermost first: i = 6 stands 0.192 to
            // the right and is 0.13 high, while i = 0 is painted last at 0.36.
            var away = i * 0.032f;
            var foot = gate + new Vector2(i % 2 == 0 ? away : -away, 0.03f);
            TowerPainter.Paint(
                stage, new Tower(foot, 0.034f, 0.36f - away * 1.2f, tones.Deep * 0.8f, Vector3.Lerp(tones.Deep, tones.Main, 0.5f), 0.6f), ref random);
        }

        Silhouette.Fill(
            stage, tones.Deep * 0.75f, Vector3.Lerp(tones.Main, tones.Deep, 0.4f), gate.Y, 0.9f,
            new(gate.X - 0.52f, 0.9f), new(gate.X - 0.24f, gate.Y + 0.05f), new(gate.X - 0.1f, gate.Y + 0.01f),
            new(gate.X + 0.12f, gate.Y + 0.015f), new(gate.X + 0.26f, gate.Y + 0.06f), new(gate.X + 0.5f, 0.9f));
        RidgePainter.Paint(stage, 2);
        paintRoad(stage, gate, tones);
        PassengerPainter.PaintWanderer(stage, new Vector2(stage.Width * 0.37f, 0.94f), 0.42f);
    }

    private static void paintRoad(ArtStage stage, Vector2 gate, Tones tones)
    {
        // The left edge fills the array from the front and the right edge from the back, so
        // reading it in order goes once around the road.
        var edges = new SKPoint[(steps + 1) * 2];

        for (var i = 0; i <= steps; i++)
        {
            var t = i / (float)steps;
            // The square gives the perspective: the road starts at 0.61, is 0.008 wide there, and
            // leaves the picture at 1.11 with a width of 0.178.
            var y = gate.Y + 0.05f + t * t * 0.5f;
            var x = gate.X + MathF.Sin(t * 7.5f) * 0.2f * t - t * stage.Width * 0.06f;
            var half = 0.004f + t * t * 0.085f;
            edges[i] = new SKPoint(x - half, y);
            edges[^(i + 1)] = new SKPoint(x + half, y);
        }

        Silhouette.Fill(stage, Tones.Lighten(tones.Light, new Vector3(0.3f)), Vector3.Lerp(tones.Main, tones.Deep, 0.35f), gate.Y, 1, edges);
    }
}
