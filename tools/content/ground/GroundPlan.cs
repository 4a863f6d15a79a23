using System.Numerics;

namespace vantrel.tools.ground;

/// <summary>
/// Where things are on the board, seen from above: x to the right, and z, which is Y here, away from the player. Both halves and
/// both sides are alike, so all of this is for the upper right quarter.
/// </summary>
internal static class GroundPlan
{
    public const float LampHeight = 0.64f;

    public static Vector2[] Lamps { get; } = [new(5.36f, 0.8f), new(5.62f, 4.12f)];

    /// <summary>At both ends of the water, round.</summary>
    public static Vector2 Platform { get; } = new(7.12f, 0);

    /// <summary>For piles and totems.</summary>
    public static Vector2 Stand { get; } = new(6.98f, 2.72f);

    /// <summary>A player's own place.</summary>
    public static Vector2 Player { get; } = new(0, 3);

    /// <summary>Six places for units in front; three more on each side of the player.</summary>
    public static Vector2[] Places { get; } =
    [
        .. Enumerable.Range(0, 3).Select(static i => new Vector2((i + 0.5f) * 1.42f, 1.28f)),
        .. Enumerable.Range(-1, 3).Select(static i => new Vector2(3.46f + i * 1.4f, 3)),
    ];

    /// <summary>How far a point is from the edge of a terrace; negative on it.</summary>
    public static float EdgeOfTerrace(Vector2 aside) => EdgeOf(aside, new Vector2(0, 2.47f), new Vector2(5.78f, 2.05f), 0.55f);

    /// <summary>How far a point is from the edge of a box with round corners; negative within.</summary>
    /// <param name="point">Anywhere.</param>
    /// <param name="middle">Of the box.</param>
    /// <param name="reach">From there to its sides.</param>
    /// <param name="round">The corners' radius.</param>
    public static float EdgeOf(Vector2 point, Vector2 middle, Vector2 reach, float round)
    {
        var beyond = Vector2.Abs(point - middle) - reach + new Vector2(round);
        return Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - round;
    }
}
