/*
 * Setters return a changed copy, so callers must use the result. The AxisXY overloads for Vector3
 * go through its Vector2 part, and the AxisAs methods set one component of a zero vector. Parsing
 * stands apart: it fills a caller's span with enum values, as Align2 and Align3 need.
 */
namespace vrk.core.ui.space;

/// <summary>Reads and writes vectors by axis. A vector that lacks the axis reads as 0 there and stays as it is.</summary>
public static class AxisUtil
{
    public static float GetAxis(this Vector3 vector, Axis axis) => axis is >= Axis.X and <= Axis.Z ? vector[(int)axis] : 0;

    public static float GetAxis(this Vector3 vector, AxisXY axis) => vector.ToV2().GetAxis(axis);

    public static float GetAxis(this Vector2 vector, AxisXY axis) => axis is AxisXY.X or AxisXY.Y ? vector[(int)axis] : 0;

    public static Vector3 SetAxis(this Vector3 vector, Axis axis, float value) => axis switch
    {
        Axis.X => vector with { X = value },
        Axis.Y => vector with { Y = value },
        Axis.Z => vector with { Z = value },
        _ => vector,
    };

    /// <summary>
    /// Z is taken from the input again, since the Vector2 step has no place for it.
    /// </summary>
    public static Vector3 SetAxis(this Vector3 vector, AxisXY axis, float value) => new(vector.ToV2().SetAxis(axis, value), vector.Z);

    public static Vector2 SetAxis(this Vector2 vector, AxisXY axis, float value) => axis switch
    {
        AxisXY.X => vector with { X = value },
        AxisXY.Y => vector with { Y = value },
        _ => vector,
    };

    public static Vector3 AxisAsVector3(Axis axis, float value) => Vector3.Zero.SetAxis(axis, value);

    public static Vector3 AxisAsVector3(AxisXY axis, float value) => Vector3.Zero.SetAxis(axis, value);

    /// <summary>
    /// Axis.Z casts to an AxisXY value without a name, which SetAxis ignores, so the result is
    /// zero.
    /// </summary>
    public static Vector2 AxisAsVector2(Axis axis, float value) => Vector2.Zero.SetAxis((AxisXY)axis, value);

    public static Vector2 AxisAsVector2(AxisXY axis, float value) => Vector2.Zero.SetAxis(axis, value);

    /// <summary>Reads a word for each axis; false unless there are exactly as many.</summary>
    internal static bool TryParse<T>(string? text, Span<T> axes)
        where T : struct, Enum
    {
        var count = 0;

        foreach (var word in text.AsSpan().Split(' '))
        {
            // The length check comes first so that a surplus word can't index past the span.
            // IsDefined turns away numbers such as "7", which Enum.TryParse accepts. Null text or
            // a doubled space gives an empty word, which fails.
            if (count == axes.Length || !Enum.TryParse(text.AsSpan(word), ignoreCase: true, out axes[count]) || !Enum.IsDefined(axes[count]))
            {
                return false;
            }

            count++;
        }

        // Too few words end here: "negative" for two axes leaves count at 1.
        return count == axes.Length;
    }
}
