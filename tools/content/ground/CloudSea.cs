/*
 * Gives the light of the clouds where a ray meets a flat plane below the board. Layered noise
 * gives their thickness there, which mixes the skin's three cloud colours and lets lit windows
 * through only where the cover isn't full.
 */
using vrk.engine.art;

namespace vantrel.tools.ground;

/// <summary>The clouds far below the board, and through their gaps the lights of a town.</summary>
internal static class CloudSea
{
    private const float height = -5.5f;

    private static readonly Noise noise = new(0x5BD1);
    private static readonly Vector3 lamplight = new(0.9f, 0.5f, 0.18f);

    public static Vector3 SeenAlong(GroundView view, GroundSkin skin, Vector3 ray)
    {
        var away = view.DistanceTo(height, ray);
        var place = view.Eye + ray * away;
        var thick = thicknessAt(place.X, place.Z);
        // Clouds are brighter where they are thicker than a short way off: a neighbour thinner by
        // 0.05 gives 0.5 + 0.3 = 0.8, an equal one 0.5.
        var toMoon = Math.Clamp(0.5f + (thick - thicknessAt(place.X + 0.375f, place.Z + 0.4f)) * 6, 0, 1);
        var cover = Soft.Step(0.36f, 0.66f, thick);
        var town = Soft.Step(0.52f, 0.7f, noise.Layers(place.X * 0.45f + 31, place.Z * 0.6f + 2, 3)) * (1 - cover);
        var (gaps, shaded, moonlit) = skin.Clouds;
        var near = (Vector3.Lerp(gaps, Vector3.Lerp(shaded, moonlit, toMoon), cover)
            + lamplight * (town > 0 ? town * windowAt(place.X * 7, place.Z * 9) : 0)) * 1.75f;
        return Vector3.Lerp(near, shaded * 2.4f, 0.9f * Soft.Step(22, 62, away));
    }

    /// <summary>Drawn out of shape by wind, which also hides the noise's straight grid.</summary>
    private static float thicknessAt(float x, float z)
    {
        var wind = noise.Layers(x * 0.21f + 40, z * 0.3f + 11, 2) * 1.7f;
        return noise.Layers(x * 0.28f + z * 0.12f + wind, z * 0.44f - x * 0.16f + wind * 0.7f, 5);
    }

    /// <summary>
    /// One window at most for each cell of 1 by 1, and none if its lot is 0.62 or less. At 0.2 from
    /// its middle, exp(-1.6) leaves a fifth of its light.
    /// </summary>
    private static float windowAt(float x, float z)
    {
        var (column, row) = (MathF.Floor(x), MathF.Floor(z));
        var lot = noise.At(column, row);
        var from = new Vector2(x - column - 0.2f - 0.6f * noise.At(column + 9, row), z - row - 0.2f - 0.6f * noise.At(column, row + 7));
        return lot > 0.62f ? MathF.Exp(-from.LengthSquared() * 40) * lot : 0;
    }
}
