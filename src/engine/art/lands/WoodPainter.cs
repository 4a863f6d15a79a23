/*
 * Draws one layer of firs as a single silhouette, number 1 being the far layer and any other
 * number the near one. Paint puts the ground and each tree from addFir into one path, then fills
 * it once with a vertical gradient. Both draw from one random sequence seeded by the recipe and
 * layer number, so adding or reordering draws changes the trees that follow.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>Firs on a slope; the near ones stand at the sides, so that the middle stays open.</summary>
internal static class WoodPainter
{
    public static void Paint(ArtStage stage, int number)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 10 + number);
        var near = number == 1 ? 0.3f : 0.72f;
        var tones = stage.TonesAt(stage.Width * near);
        var body = LandPainter.BodyAt(tones, near * 0.8f);
        var foot = float.Lerp(stage.Horizon + 0.1f, 0.9f, near);
        var count = number == 1 ? 26 : 9;
        using var trees = new SKPathBuilder();
        trees.AddRect(new SKRect(0, foot, stage.Width, 1.01f));

        for (var i = 0; i < count; i++)
        {
            // Each tree keeps to its own strip of the width: of 9 trees, number 4 lands between
            // 4.1/9 and 4.9/9.
            var x = stage.Width * (i + random.Range(0.1f, 0.9f)) / count;
            var side = MathF.Abs(x / stage.Width - 0.5f) * 2;
            // In the near layer side runs from 0 in the middle towards 1 at the edges, so the
            // bonus grows from nothing to almost 0.5.
            var height = number == 1 ? random.Range(0.1f, 0.2f) : random.Range(0.22f, 0.4f) + side * side * 0.5f;
            addFir(trees, ref random, x, foot + random.Range(0, 0.03f), height);
        }

        using var path = trees.Detach();
        using var paint = Brush.Down(body, Vector3.Lerp(body, Vector3.Lerp(tones.Main, tones.Light, 0.3f), 0.5f * (1 - near)), foot - 0.25f, foot + 0.12f);
        stage.Canvas.DrawPath(path, paint);
    }

    private static void addFir(SKPathBuilder path, ref ArtRandom random, float x, float foot, float height)
    {
        const int tiers = 5;
        var width = height * random.Range(0.17f, 0.24f);
        path.MoveTo(x, foot - height);

        for (var side = 1; side >= -1; side -= 2)
        {
            for (var i = 1; i <= tiers; i++)
            {
                // The outline goes down the right side and back up the left, so tiers count 1 to
                // 5, then 5 to 1.
                var tier = side > 0 ? i : tiers + 1 - i;
                var y = foot - height * (1 - tier / (tiers + 0.5f));
                var reach = width * tier / tiers * random.Range(0.85f, 1.15f);
                var (outer, inner) = (new SKPoint(x + side * reach, y), new SKPoint(x + side * reach * 0.5f, y - height * 0.03f));
                path.LineTo(side > 0 ? outer : inner);
                path.LineTo(side > 0 ? inner : outer);
            }

            if (side > 0)
            {
                path.LineTo(x + width * 0.12f, foot + 0.02f);
                path.LineTo(x - width * 0.12f, foot + 0.02f);
            }
        }

        path.Close();
    }
}
