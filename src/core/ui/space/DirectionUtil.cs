/*
 * Converts one axis at a time; the vector overloads apply that to each component.
 */
namespace vrk.core.ui.space;

/// <summary>Turns directions into numbers: 1 and −1, and 0 for <see cref="Direction.Fixed"/>.</summary>
public static class DirectionUtil
{
    /// <summary>
    /// A cast would not do, since Negative is stored as 2; undefined values also give 0.
    /// </summary>
    public static float ToScaler(this Direction direction) => direction switch
    {
        Direction.Positive => 1,
        Direction.Negative => -1,
        _ => 0,
    };

    public static Vector2 ToScaler(this Direction2 direction) => new(direction.X.ToScaler(), direction.Y.ToScaler());

    public static Vector3 ToScaler(this Direction3 direction) =>
        new(direction.X.ToScaler(), direction.Y.ToScaler(), direction.Z.ToScaler());
}
