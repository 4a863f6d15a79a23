/*
 * Draws one dark silhouette at a side edge of the picture, or nothing when the first lot fails.
 * Paint picks reeds, a branch or a rock, lets that helper add closed outlines to one path builder,
 * and fills them with a single colour. The helpers build as if the shape stood at the left edge,
 * in units where the picture is 1 high and y grows downwards; Paint mirrors the canvas for the
 * right edge. The random source is passed on by ref, so a changed order of lots changes the
 * picture of a seed.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>Something dark near the one who looks, at one edge: it gives the picture depth.</summary>
internal static class NearPainter
{
    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 31);

        if (!random.Chance(0.65f))
        {
            return;
        }

        // Away from the sun, and mirrored there.
        var isRight = stage.Sun.X < stage.Width / 2;
        using var shape = new SKPathBuilder();

        if (stage.Land is Land.Sea or Land.Dunes)
        {
            addReeds(shape, ref random);
        }
        else if (stage.Land == Land.Wood || random.Chance(0.4f))
        {
            // Woods get a branch without a lot, because the test stops at its first half; other
            // lands get one at 0.4, else a rock.
            addBranch(shape, ref random);
        }
        else
        {
            addRock(shape, ref random);
        }

        using var path = shape.Detach();
        // The tone is taken at the edge where the shape will stand after mirroring.
        using var paint = new SKPaint { IsAntialias = true, Color = Tones.Color(stage.TonesAt(isRight ? stage.Width : 0).Deep * 0.3f) };
        stage.Canvas.Save();

        if (isRight)
        {
            // In this order a point at x lands at Width - x; scaling first would put it at -Width
            // - x, outside the picture.
            stage.Canvas.Translate(stage.Width, 0);
            stage.Canvas.Scale(-1, 1);
        }

        stage.Canvas.DrawPath(path, paint);
        stage.Canvas.Restore();
    }

    private static void addReeds(SKPathBuilder path, ref ArtRandom random)
    {
        for (var i = random.Whole(7, 12); i > 0; i--)
        {
            var x = random.Range(-0.04f, 0.2f);
            // Blades further in are shorter: the factor is 1.07 at x = -0.04 and 0.64 at x = 0.2.
            var height = random.Range(0.2f, 0.52f) * (1 - x * 1.8f);
            var bend = random.Range(-0.02f, 0.12f);
            path.MoveTo(x - 0.006f, 1.01f);
            path.QuadTo(x, 1 - height * 0.6f, x + bend, 1 - height);
            path.QuadTo(x + 0.012f, 1 - height * 0.6f, x + 0.008f, 1.01f);
            path.Close();

            // Counting down from 7, the blades 6 and 3 bear a head, which overlaps the tip by
            // 0.02.
            if (i % 3 == 0)
            {
                path.AddOval(SKRect.Create(x + bend - 0.009f, 1 - height - 0.05f, 0.018f, 0.07f));
            }
        }
    }

    private static void addBranch(SKPathBuilder path, ref ArtRandom random)
    {
        var from = new Vector2(-0.02f, random.Range(0.02f, 0.2f));
        var to = new Vector2(random.Range(0.34f, 0.5f), random.Range(0.03f, 0.14f));
        var bend = new Vector2(0.18f, from.Y + 0.03f);
        path.MoveTo(from.X, from.Y - 0.02f);
        path.QuadTo(bend.X, bend.Y - 0.012f, to.X, to.Y);
        path.QuadTo(bend.X, bend.Y + 0.012f, from.X, from.Y + 0.02f);
        path.Close();

        for (var i = 0; i < 15; i++)
        {
            var t = (i + 0.7f) / 15;
            // Point t of the quadratic curve from, bend, to, which is the middle line of the
            // branch, so leaves grow out of the wood.
            var place = Vector2.Lerp(Vector2.Lerp(from, bend, t), Vector2.Lerp(bend, to, t), t);
            // A negative angle points up here, so every third leaf rises and the others hang.
            var (sin, cos) = MathF.SinCos(random.Range(0.15f, 1.2f) * (i % 3 == 0 ? -1 : 1));
            var length = random.Range(0.05f, 0.1f) * (1.15f - t * 0.5f);
            var along = new Vector2(cos, sin) * length;
            var across = new Vector2(-sin, cos) * length * 0.24f;
            path.MoveTo(place.X, place.Y);
            path.QuadTo(place.X + along.X * 0.5f + across.X, place.Y + along.Y * 0.5f + across.Y, place.X + along.X, place.Y + along.Y);
            path.QuadTo(place.X + along.X * 0.5f - across.X, place.Y + along.Y * 0.5f - across.Y, place.X, place.Y);
            path.Close();
        }
    }

    private static void addRock(SKPathBuilder path, ref ArtRandom random)
    {
        path.MoveTo(-0.01f, 1.01f);
        var height = random.Range(0.4f, 0.75f);

        for (var i = 0; i <= 7; i++)
        {
            var t = i / 7f;
            // Falls steeply at first: the height is whole at t = 0, 0.4 of it at t = 0.5 and
            // nothing at t = 1.
            path.LineTo(-0.01f + t * 0.26f + random.Range(-0.012f, 0.012f), 1 - height * (1 - t) * (1 - t * 0.4f) * random.Range(0.9f, 1.06f));
        }

        path.LineTo(0.3f, 1.01f);
        path.Close();
    }
}
