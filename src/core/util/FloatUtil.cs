namespace vrk.core.util;

public static class FloatUtil
{
    /// <summary>Holds the value between the two bounds, which may come in either order.</summary>
    public static float Clamp(float value, float clamp1, float clamp2) =>
        Math.Clamp(value, Math.Min(clamp1, clamp2), Math.Max(clamp1, clamp2));

    public static float Clamp01(float value) => Math.Clamp(value, 0, 1);

    /// <summary>Whether the values differ by no more than calculating with them may have caused.</summary>
    public static bool Approximately(float lhs, float rhs) =>
        Math.Abs(lhs - rhs) < Math.Max(1e-6f * Math.Max(Math.Abs(lhs), Math.Abs(rhs)), 8 * float.Epsilon);
}
