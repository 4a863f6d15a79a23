/*
 * Draws four floating islands above mist, the largest and nearest one last so that it covers the
 * others. For each, paintIsle sets towers first, then the rock, the bright top and the waterfall,
 * so that rock and top hide the feet of the towers. Sizes within an island are mostly multiples of
 * its reach, and near sets how dark it is and how many towers it bears. One ArtRandom goes by ref
 * through the islands, so changing one also changes those painted after it.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>Islands in the air, with towers on them and water that falls from their edges.</summary>
internal static class IslePainter
{
    private const int facets = 9;

    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 30);
        var (center, width) = (stage.Width / 2, stage.Width);
        SkyPainter.Paint(stage);
        RidgePainter.Paint(stage, 0);
        RidgePainter.Paint(stage, 1);
        Silhouette.PaintMist(stage, 0.5f, 1, 0.55f);
        paintIsle(stage, new Vector2(center - width * 0.33f, 0.36f), 0.15f, 0.35f, ref random);
        paintIsle(stage, new Vector2(center + width * 0.34f, 0.3f), 0.12f, 0.2f, ref random);
        paintIsle(stage, new Vector2(center + width * 0.24f, 0.66f), 0.17f, 0.7f, ref random);
        // The reach grows with the picture up to a width of about 1.13 and then stays at 0.34.
        paintIsle(stage, new Vector2(center - width * 0.06f, 0.56f), Math.Min(0.34f, width * 0.3f), 1, ref random);
    }

    /// <param name="stage">The picture.</param>
    /// <param name="place">The middle of its upper side.</param>
    /// <param name="reach">How far it reaches from there.</param>
    /// <param name="near">From 0, far, to 1.</param>
    /// <param name="random">Builds it.</param>
    private static void paintIsle(ArtStage stage, Vector2 place, float reach, float near, ref ArtRandom random)
    {
        var tones = stage.TonesAt(stage.Width * 0.6f);
        var rock = Vector3.Lerp(Vector3.Lerp(tones.Main, tones.Light, 0.15f) * 0.75f, tones.Deep * 0.75f, near);
        // Cut to a whole number: near 0.2, 0.35, 0.7 and 1 give 4, 5, 7 and 9 towers.
        var towers = (int)(3 + near * 6);

        for (var i = 0; i < towers; i++)
        {
            // Spread without order, the high ones in the middle.
            var aside = i * 0.618f % 1 * 1.5f - 0.75f;
            // The fractions of i * 0.618 put the first towers at -0.75, 0.18 and -0.40 of the
            // reach. The factor is 1.15 in the middle and about 0.51 at the ends, before chance
            // changes it.
            var height = reach * (1.15f - MathF.Abs(aside) * 0.85f) * random.Range(0.7f, 1.1f);
            var foot = place + new Vector2(aside * reach, 0.012f);
            TowerPainter.Paint(stage, new Tower(foot, reach * 0.12f, height, rock * 0.75f, Vector3.Lerp(rock, tones.Light, 0.25f), near), ref random);
        }

        paintRock(stage, place, reach, rock, tones.Light, ref random);
        // A little wider than the rock, 1.03 against 1, so that it covers the rock's upper edge.
        Silhouette.Fill(
            stage, Vector3.Lerp(rock, tones.Light, 0.75f), Vector3.Lerp(rock, tones.Light, 0.3f), place.Y - 0.008f, place.Y + reach * 0.07f,
            at(-1.03f, 0), at(-0.7f, -0.045f), at(0.66f, -0.05f), at(1.03f, 0), at(0.5f, 0.08f), at(-0.4f, 0.07f));
        paintFall(stage, place + new Vector2(reach * 0.42f, 0.004f), reach, tones.Light);

        SKPoint at(float x, float y) => new(place.X + x * reach, place.Y + y * reach);
    }

    private static void paintRock(ArtStage stage, Vector2 place, float reach, Vector3 rock, Vector3 light, ref ArtRandom random)
    {
        // One tip more than facets, because neighbours share the tip between them and so leave no
        // gap.
        var tips = new SKPoint[facets + 1];

        for (var i = 0; i <= facets; i++)
        {
            var t = i / (float)facets * 2 - 1;
            // Thin at both ends, 0.06 of the reach, and up to about 1.2 of it near the middle.
            var depth = 0.06f + (1 - t * t) * random.Range(0.55f, 1.15f);
            // Odd tips are drawn in towards the middle by 12 percent, so that the facets do not
            // hang evenly.
            tips[i] = new SKPoint(place.X + t * reach * (1 - 0.12f * (i % 2)), place.Y + depth * reach);
        }

        for (var i = 0; i < facets; i++)
        {
            var shade = rock * random.Range(0.55f, 1.15f);
            var left = place.X + (i / (float)facets * 2 - 1) * reach;
            // The extra 0.001 overlaps the next facet and hides the seam.
            var right = left + 2 * reach / facets + 0.001f;
            // The corners go around the facet, so the right tip comes before the left; swapped,
            // the edges would cross.
            Silhouette.Fill(
                stage, Vector3.Lerp(shade, light, 0.16f), shade * 0.5f, place.Y, place.Y + reach,
                new(left, place.Y), new(right, place.Y), tips[i + 1], tips[i]);
        }
    }

    private static void paintFall(ArtStage stage, Vector2 edge, float reach, Vector3 light)
    {
        // Longer than the rock is deep, and the gradient ends at no strength there, so the water
        // fades out in the air below the island.
        var depth = reach * 2.2f;
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, edge.Y), new SKPoint(0, edge.Y + depth),
            [Tones.Color(Tones.Lighten(light, new Vector3(0.5f)), 0.85f), Tones.Color(light, 0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        stage.Canvas.DrawRect(edge.X, edge.Y, reach * 0.05f, depth, paint);
    }
}
