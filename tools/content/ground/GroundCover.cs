using vrk.engine.art;

namespace vantrel.tools.ground;

/// <summary>What lies on the stones of a board, at one point. Places of units stay as readable as on bare stone.</summary>
/// <param name="Color">What it throws back, in linear light.</param>
/// <param name="Thickness">How much of the stone it hides, from 0 to 1.</param>
/// <param name="Gloss">How much it shines.</param>
/// <param name="Glow">Its own light.</param>
internal readonly record struct GroundCover(Vector3 Color, float Thickness, float Gloss = 0, Vector3 Glow = default)
{
    private static readonly Noise noise = new(0x77A1);

    /// <summary>Cracks and joints that are still hot.</summary>
    public static GroundCover Embers(Vector2 place, float joint)
    {
        var wide = noise.Layers(place.X * 0.55f + 3, place.Y * 0.55f, 3);
        var crack = MathF.Abs(noise.Layers(place.X * 1.25f + 20, place.Y * 1.25f + 4, 4) - 0.5f);
        var edge = edgeAt(place);
        var vein = (1 - Soft.Step(0.004f, 0.024f, crack)) * Soft.Step(0.50f, 0.66f, wide + edge * 0.12f);
        var heat = Math.Max(vein, joint * Soft.Step(0.48f, 0.62f, wide + edge * 0.2f) * 0.8f);
        var around = Soft.Step(0.10f, 0, crack) * Soft.Step(0.48f, 0.7f, wide + edge * 0.12f);
        return new(new Vector3(0.02f, 0.015f, 0.015f), heat * 0.6f, 0.25f, new Vector3(1.9f, 0.46f, 0.07f) * heat + new Vector3(0.16f, 0.03f, 0.004f) * around);
    }

    public static Vector3 Lava(Vector3 place)
    {
        var hot = Soft.Step(0.36f, 0.62f, noise.Layers(place.X * 1.1f, place.Z * 3.4f + 5, 4));
        return Vector3.Lerp(new Vector3(0.35f, 0.04f, 0.008f), new Vector3(2.6f, 0.95f, 0.16f), hot * hot) * 0.9f;
    }

    /// <summary>Swept where players and units stand.</summary>
    public static GroundCover Snow(Vector2 place, float joint)
    {
        var rough = (noise.Layers(place.X * 2.2f + 8, place.Y * 2.2f + 2, 4) - 0.5f) * 0.22f;
        var aside = Vector2.Abs(place);
        var swept = Vector2.Distance(aside, GroundPlan.Player) - 1.06f;

        foreach (var unit in GroundPlan.Places)
        {
            swept = MathF.Min(swept, GroundPlan.EdgeOf(aside, unit, new Vector2(0.56f), 0.2f));
        }

        var deep = Soft.Step(-0.05f, 0.05f, swept + rough);
        var bright = 0.36f + 0.16f * noise.Layers(place.X * 1.1f, place.Y * 1.1f, 4) - 0.10f * Soft.Step(0.16f, 0.02f, swept + rough);
        return new(new Vector3(0.80f, 0.92f, 1.08f) * bright, Math.Min(deep, 0.97f) + (1 - deep) * 0.12f);
    }

    /// <summary>What the sea has left, with a pale rim.</summary>
    public static GroundCover Puddles(Vector2 place, float joint)
    {
        var wet = noise.Layers(place.X * 0.6f + 1, place.Y * 0.8f + 6, 4) + edgeAt(place) * 0.2f;
        var pool = Soft.Step(0.53f, 0.56f, wet);
        var rim = Soft.Step(0.505f, 0.53f, wet) * (1 - pool);
        return pool > 0.01f
            ? new(new Vector3(0.03f, 0.15f, 0.17f), pool * 0.8f, 0.2f + 0.75f * pool)
            : new(new Vector3(0.55f, 0.62f, 0.58f), rim * 0.35f, 0.2f);
    }

    /// <summary>Blown into drifts.</summary>
    public static GroundCover Petals(Vector2 place, float joint)
    {
        var many = Soft.Step(0.40f, 0.66f, noise.Layers(place.X * 0.8f + 5, place.Y * 0.8f, 3) + edgeAt(place) * 0.3f);
        var petals = 0f;

        for (var i = 0; i < 3; i++)
        {
            // Three grids of different width, so that no rows show.
            var (step, shift) = (0.17f + i * 0.07f, new Vector2(i * 3.3f, i * 1.7f));
            var (column, row) = (MathF.Floor((place.X + shift.X) / step), MathF.Floor((place.Y + shift.Y) / step));
            var lot = noise.At(column * 3 + i, row * 5 + 1);

            if (lot <= 1 - 0.75f * many)
            {
                continue;
            }

            var from = place + shift - new Vector2(column + 0.3f + 0.4f * noise.At(column, row), row + 0.3f + 0.4f * noise.At(row, column)) * step;
            var (sin, cos) = MathF.SinCos(lot * 700);
            var turned = new Vector2(from.X * cos + from.Y * sin, from.Y * cos - from.X * sin);
            petals = Math.Max(petals, 1 - Soft.Step(0.7f, 1, (turned / new Vector2(0.052f, 0.034f)).Length()));
        }

        return new(new Vector3(0.92f, 0.62f, 0.74f), petals * 0.95f);
    }

    /// <summary>How near a point is to where nobody walks.</summary>
    private static float edgeAt(Vector2 place) => Soft.Step(3.6f, 5.8f, MathF.Abs(place.X)) * 0.5f + Soft.Step(3.2f, 4.4f, MathF.Abs(place.Y)) * 0.5f;
}
