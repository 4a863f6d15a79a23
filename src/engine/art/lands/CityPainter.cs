/*
 * Builds a skyline at the edge of calm water. Paint hands paintCity to MirrorPainter, which runs
 * it on a stage of its own and shows the result upright and flipped; rocks and boat come
 * afterwards on the real canvas and so have no reflection. paintCity goes from far to near, sets
 * the ring and three high towers into the second layer, then covers the feet of the towers with
 * the island. One ArtRandom passes by ref through towers, island and birds, so one draw more or
 * less changes what comes after it.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>A city of towers on an island, with a ring of light around the highest one.</summary>
internal static class CityPainter
{
    private const float water = 0.67f;
    /// <summary>
    /// At 0.37, while the middle tower is given a height of 0.42 and so rises from 0.67 to about
    /// 0.25: the ring lies around its upper part.
    /// </summary>
    private const float ringHeight = water - 0.3f;
    private const int layers = 3;

    public static void Paint(ArtStage stage)
    {
        MirrorPainter.Paint(stage, water, paintCity);
        ShorePainter.PaintRocks(stage, 0.3f, 0.3f);
        paintBoat(stage, new Vector2(stage.Sun.X - 0.2f, water + 0.058f), 0.07f);
    }

    private static void paintCity(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 30);
        var tones = stage.TonesAt(stage.Width * 0.6f);
        var center = stage.Width / 2;

        for (var layer = 0; layer < layers; layer++)
        {
            // Runs 0, 0.5, 1. There must be at least two layers, or this divides zero by zero.
            var near = layer / (layers - 1f);
            var top = Vector3.Lerp(Vector3.Lerp(tones.Main, tones.Light, 0.12f) * 0.62f, tones.Deep * 0.5f, MathF.Sqrt(near));
            var bottom = Vector3.Lerp(top, Vector3.Lerp(tones.Main, tones.Light, 0.4f), 0.5f * (1 - near * 0.55f));
            // Painted before the towers of its layer, so that it brightens the layers already
            // there and the new ones stand out against it.
            Flare.Paint(stage.Canvas, new Vector2(center, water - 0.12f), 0.5f, tones.Light, 0.22f);
            paintTowers(stage, center, near, top, bottom, ref random);

            // The far half of the ring, then the towers, then the near half, so that it seems to
            // go around them. The last layer comes later but is given heights of at most (0.05 +
            // 0.2) * 1.1 = 0.275, which ends below the ring.
            if (layer == 1)
            {
                paintRing(stage, center, isFront: false);
                TowerPainter.Paint(stage, new Tower(new(center - 0.055f, water), 0.036f, 0.36f, top, bottom, 0.7f), ref random);
                TowerPainter.Paint(stage, new Tower(new(center + 0.055f, water), 0.036f, 0.32f, top, bottom, 0.7f), ref random);
                TowerPainter.Paint(stage, new Tower(new(center, water), 0.05f, 0.42f, top, bottom, 0.8f), ref random);
                paintRing(stage, center, isFront: true);
            }
        }

        paintIsland(stage, center, tones.Deep, ref random);
        paintBirds(stage, center, tones.Deep, ref random);
    }

    /// <summary>From the edges inwards, so that the high ones stand in front.</summary>
    private static void paintTowers(ArtStage stage, float center, float near, Vector3 top, Vector3 bottom, ref ArtRandom random)
    {
        // Gives 20, 16 and 12 towers, on a reach that shrinks from 0.56 to 0.34.
        var count = (int)float.Lerp(20, 12, near);
        var reach = float.Lerp(0.56f, 0.34f, near);

        for (var i = 0; i < count; i++)
        {
            // Falls from the full reach to reach / count, give or take 0.02. In the far layer that
            // is 0.56 down to 0.028, where rise grows from about 0.02 to 0.99. Even towers go to
            // the left, odd ones to the right.
            var away = (1 - i / (float)count) * reach + random.Range(-0.02f, 0.02f);
            var rise = MathF.Exp(-away * away * 13);
            var height = (0.05f + rise * float.Lerp(0.36f, 0.2f, near)) * random.Range(0.62f, 1.1f);
            var foot = new Vector2(center + (i % 2 == 0 ? -away : away), water);
            TowerPainter.Paint(stage, new Tower(foot, random.Range(0.016f, 0.034f) * (1 + rise * 0.6f), height, top, bottom, near), ref random);
        }
    }

    private static void paintRing(ArtStage stage, float center, bool isFront)
    {
        var place = new SKRect(center - 0.1f, ringHeight - 0.017f, center + 0.1f, ringHeight + 0.017f);
        var light = Tones.Lighten(stage.TonesAt(center).Light, new Vector3(0.5f));
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, BlendMode = SKBlendMode.Screen };
        stroke(0.012f, 0.2f);
        stroke(0.003f, 0.85f);

        void stroke(float width, float strength)
        {
            paint.StrokeWidth = width;
            paint.Color = Tones.Color(light, strength);
            // Skia counts angles clockwise from the right, so 180 degrees from 0 are the lower,
            // near half and from 180 the upper, far one.
            stage.Canvas.DrawArc(place, isFront ? 0 : 180, 180, false, paint);
        }
    }

    private static void paintIsland(ArtStage stage, float center, Vector3 deep, ref ArtRandom random)
    {
        const int steps = 60;
        const float reach = 0.62f;
        var noise = new Noise((uint)random.Next());
        var corners = new SKPoint[steps + 1];

        for (var i = 0; i <= steps; i++)
        {
            var t = i / (float)steps * 2 - 1;
            // At both ends 1 - t * t is 0, so the island starts and ends just under the water
            // line, and the edge that closes the shape runs along it. The reach of 0.62 goes
            // beyond the farthest tower, at 0.58.
            corners[i] = new SKPoint(center + t * reach, water + 0.002f - (1 - t * t) * 0.048f * (0.5f + noise.Layers(i * 0.35f, 3, 0.6f)));
        }

        Silhouette.Fill(stage, deep * 0.62f, deep * 0.4f, water - 0.08f, water, corners);
    }

    private static void paintBirds(ArtStage stage, float center, Vector3 deep, ref ArtRandom random)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = 0.0022f,
            StrokeCap = SKStrokeCap.Round,
            Color = Tones.Color(deep * 0.5f),
        };

        for (var i = 0; i < 9; i++)
        {
            // A row to the left of the towers, spread over three heights. Both wing tips have a
            // smaller y than the middle and so point up.
            var x = center - 0.24f - i * 0.019f;
            var y = 0.22f + i % 3 * 0.04f + random.Range(0, 0.025f);
            var wing = random.Range(0.006f, 0.013f);
            stage.Canvas.DrawLine(x - wing, y - wing * 0.6f, x, y, paint);
            stage.Canvas.DrawLine(x, y, x + wing, y - wing * 0.7f, paint);
        }
    }

    private static void paintBoat(ArtStage stage, Vector2 place, float size)
    {
        var dark = stage.TonesAt(place.X).Deep * 0.12f;
        // Comes before the hull, which then hides what reaches behind it.
        PassengerPainter.PaintWanderer(stage, place + new Vector2(0, size * 0.12f), size * 1.5f);
        Silhouette.Fill(
            stage, dark, dark, 0, 1,
            at(-1.05f, -0.2f), at(-0.75f, 0), at(0.75f, 0), at(1.15f, -0.28f), at(0.7f, 0.2f), at(-0.65f, 0.2f));

        SKPoint at(float x, float y) => new(place.X + x * size, place.Y + y * size);
    }
}
