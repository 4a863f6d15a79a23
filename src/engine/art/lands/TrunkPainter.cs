/*
 * Paints a whole wood scene from back to front: sky, two far ridges, a glow in the middle, four
 * layers of trees with mist, and the wanderer. Nearer layers have fewer, thicker and darker trees
 * that stand lower. All layers leave a gap around the middle, where the glow and the wanderer are,
 * and one random source runs through all trees, so the order of lots counts.
 */
namespace vrk.engine.art.lands;

/// <summary>Between the trunks of an old wood, with light where the path leads.</summary>
internal static class TrunkPainter
{
    private const int layers = 4;

    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 30);
        var center = stage.Width / 2;
        var tones = stage.TonesAt(stage.Width * 0.6f);
        SkyPainter.Paint(stage);
        RidgePainter.Paint(stage, 0);
        RidgePainter.Paint(stage, 1);
        Flare.Paint(stage.Canvas, new Vector2(center, 0.52f), 0.62f, tones.Light, 0.9f);

        for (var layer = 0; layer < layers; layer++)
        {
            var near = layer / (layers - 1f);
            // At a width of 1 this gives 13 trees in the farthest layer and, with the fraction cut
            // off, 4 in the nearest.
            var count = (int)(stage.Width * float.Lerp(13, 4.5f, near));
            var bark = Vector3.Lerp(Vector3.Lerp(tones.Main, tones.Light, 0.25f) * 0.75f, tones.Deep * 0.22f, MathF.Sqrt(near));

            for (var i = 0; i < count; i++)
            {
                // One tree per equal slot, moved about within it, so trees neither bunch up nor
                // leave wide holes by chance.
                var x = (i + random.Range(0.1f, 0.9f)) / count * stage.Width;

                // The gap reaches 0.09 to each side in the farthest layer and 0.29 in the nearest,
                // which opens the path towards the viewer.
                if (MathF.Abs(x - center) > 0.09f + near * 0.2f)
                {
                    paintTree(stage, x, near, bark, ref random);
                }
            }

            // Mist lies over the layers painted so far and fades out with nearness; the last layer
            // gets a strength of 0.
            Silhouette.PaintMist(stage, 0.55f, 1, 0.2f * (1 - near));
        }

        PassengerPainter.PaintWanderer(stage, new Vector2(center, 0.86f), 0.34f);
    }

    private static void paintTree(ArtStage stage, float x, float near, Vector3 bark, ref ArtRandom random)
    {
        var width = float.Lerp(0.012f, 0.06f, near) * random.Range(0.7f, 1.3f);
        var foot = float.Lerp(0.68f, 1.02f, near);
        var top = x + random.Range(-0.03f, 0.03f);
        // The trunk ends above the upper edge, so no crown is needed.
        Silhouette.Fill(
            stage, bark * 0.6f, bark, 0, foot,
            new(x - width * 1.3f, foot), new(x - width * 0.6f, foot - 0.1f), new(top - width * 0.45f, -0.01f),
            new(top + width * 0.45f, -0.01f), new(x + width * 0.6f, foot - 0.1f), new(x + width * 1.4f, foot));

        for (var i = 0; i < 3; i++)
        {
            var y = random.Range(0.06f, 0.42f);
            var length = random.Range(0.06f, 0.16f) * (0.5f + near);
            var tip = x + (random.Chance(0.5f) ? length : -length);
            // A branch is a thin triangle that starts on the middle line of the trunk and rises by
            // 0.7 of its length.
            Silhouette.Fill(stage, bark * 0.6f, bark * 0.7f, 0, 1, new(x, y), new(x, y + width * 0.8f), new(tip, y - length * 0.7f));
        }
    }
}
