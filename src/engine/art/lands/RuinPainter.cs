/*
 * Paints four pairs of columns from far to near, each pair with the ground it stands on. For each
 * row, Paint gathers both columns and the ground in one path and the lit strips in another, then
 * fills the first with a misty gradient and lays the strips over it. Feet, distance from the
 * middle and size all grow with nearness, which makes the two rows seem to meet at the goal.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>Two rows of broken columns that lead towards the horizon.</summary>
internal static class RuinPainter
{
    private const int rows = 4;

    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 12);
        var goal = new Vector2(stage.Width * random.Range(0.4f, 0.6f), stage.Horizon + 0.08f);

        for (var i = 0; i < rows; i++)
        {
            var near = (i + 1f) / rows;
            var tones = stage.TonesAt(stage.Width * near);
            var body = LandPainter.BodyAt(tones, near * 0.75f);
            // The square crowds the far rows together: the first, with near = 0.25, lies only 0.06
            // of the way from the goal to 0.95.
            var foot = float.Lerp(goal.Y, 0.95f, near * near);
            using var stones = new SKPathBuilder();
            using var lit = new SKPathBuilder();

            for (var side = -1; side <= 1; side += 2)
            {
                var x = goal.X + side * float.Lerp(0.1f, stage.Width * 0.52f, near);
                var width = 0.028f + near * near * 0.055f;
                // Whole columns grow from 0.18 in the farthest row to 0.76 in the nearest; a lot
                // of 0.45 cuts one down to 0.3 to 0.7 of that.
                var height = (0.14f + near * near * 0.62f) * (random.Chance(0.45f) ? random.Range(0.3f, 0.7f) : 1);
                addColumn(stones, ref random, x, foot, width, height);
                var toSun = stage.Sun.X > x ? 1 : -1;
                // The strip covers the shaft from 0.15 to 0.5 of the width on the side of the sun,
                // and ends a little below the top.
                lit.AddRect(SKRect.Create(x + (toSun > 0 ? width * 0.15f : -width * 0.5f), foot - height * 0.94f, width * 0.35f, height * 0.94f));
            }

            // This ground hides whatever farther rows have below this foot line, so rows must go
            // from far to near.
            stones.AddRect(new SKRect(0, foot, stage.Width, 1.01f));
            using var path = stones.Detach();
            using var paint = Brush.Down(body, Vector3.Lerp(body, Vector3.Lerp(tones.Main, tones.Light, 0.3f), 0.35f * (1 - near)), foot - 0.3f, foot + 0.1f);
            stage.Canvas.DrawPath(path, paint);
            using var light = lit.Detach();
            // While a shader is set, it decides the colour instead of paint.Color.
            paint.Shader = null;
            paint.Color = Tones.Color(tones.Light, 0.22f);
            stage.Canvas.DrawPath(light, paint);
        }
    }

    /// <summary>
    /// Adds a base and a shaft that narrows to 0.85 at the top. Only a broken end draws two further
    /// lots, so the kind of end shifts the lots of later columns.
    /// </summary>
    private static void addColumn(SKPathBuilder path, ref ArtRandom random, float x, float foot, float width, float height)
    {
        var half = width / 2;
        var top = foot - height;
        path.AddRect(new SKRect(x - half * 1.5f, foot - width * 0.4f, x + half * 1.5f, foot + 0.01f));
        path.MoveTo(x - half, foot);
        path.LineTo(x - half * 0.85f, top);

        // Its end is broken, or bears a capital.
        if (random.Chance(0.5f))
        {
            path.LineTo(x - half * 0.2f, top - half * random.Range(0.2f, 1.2f));
            path.LineTo(x + half * 0.3f, top + half * random.Range(0, 0.8f));
        }
        else
        {
            path.LineTo(x - half * 1.5f, top - half * 0.7f);
            path.LineTo(x + half * 1.5f, top - half * 0.7f);
        }

        path.LineTo(x + half * 0.85f, top);
        path.LineTo(x + half, foot);
        path.Close();
    }
}
