using System.Numerics;

namespace vrk.engine.art;

/// <summary>Land and sea from above, by night: relief lit from the upper left, shores that shine, lines of equal height.</summary>
internal static class MapPainter
{
    private const float shore = 0.5f;
    private const float steps = 26;

    public static void Paint(ArtStage stage)
    {
        // Coasts and lines are fine; beyond this number more points only take longer.
        var field = new ColorField(stage.Width, Math.Clamp((int)(stage.Height * 0.75f), 60, 600));
        var heights = heightsOf(stage, field);

        for (var column = 0; column < field.Columns; column++)
        {
            var tones = stage.TonesAt((column + 0.5f) / field.Rows);

            for (var row = 0; row < field.Rows; row++)
            {
                var index = row * field.Columns + column;
                var height = heights[index];
                var right = height - heights[column + 1 < field.Columns ? index + 1 : index];
                var below = height - heights[row + 1 < field.Rows ? index + field.Columns : index];
                field[column, row] = height < shore
                    ? seaAt(tones, height)
                    : landAt(tones, height, new Vector2(right, below), field.Rows);
            }
        }

        field.Paint(stage.Canvas);
        SparkPainter.PaintVignette(stage, 0.9f);
    }

    private static float[] heightsOf(ArtStage stage, ColorField field)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 40);
        var noise = new Noise((uint)random.Next());
        var scale = random.Range(2.2f, 3.2f);
        var heights = new float[field.Columns * field.Rows];

        for (var row = 0; row < field.Rows; row++)
        {
            var y = (row + 0.5f) / field.Rows;

            for (var column = 0; column < field.Columns; column++)
            {
                var x = (column + 0.5f) / field.Rows;

                // The sea surrounds the land.
                var off = Math.Max(Math.Abs(x / stage.Width - 0.5f), Math.Abs(y - 0.5f)) * 2;
                var land = noise.Layers(x * scale, y * scale, 6, 0.42f) * 1.1f - 0.01f;
                heights[row * field.Columns + column] = land - off * off * off * off * 0.3f;
            }
        }

        return heights;
    }

    /// <summary>Brighter in the shallows, with lines of surf along the shore.</summary>
    private static Vector3 seaAt(Tones tones, float height)
    {
        var depth = shore - height;
        var water = Vector3.Lerp(Vector3.Lerp(tones.Deep, tones.Main, 0.5f), tones.Deep * 0.45f, Math.Min(1, depth * 7));
        var surf = Math.Max(0, MathF.Cos(depth * 260)) * Math.Max(0, 1 - depth * 22);

        return Tones.Lighten(water, tones.Light * (0.4f * surf * surf));
    }

    private static Vector3 landAt(Tones tones, float height, Vector2 slope, int rows)
    {
        var land = Vector3.Lerp(
            Vector3.Lerp(tones.Deep, tones.Main, 0.66f), Vector3.Lerp(tones.Main, tones.Light, 0.6f), Math.Min(1, (height - shore) * 4));
        land *= Math.Clamp(0.8f - (slope.X + slope.Y) * rows * 0.065f, 0.2f, 1.4f);

        // The way to the next line in points, so that it is equally fine on steep and flat land.
        var place = height * steps;
        var away = Math.Abs(place - MathF.Round(place)) / (slope.Length() * steps + 0.0001f);

        return Vector3.Lerp(land, tones.Deep, 0.4f * Math.Clamp(1.1f - away, 0, 1));
    }
}
