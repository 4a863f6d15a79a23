namespace vrk.core.util;

public static class QuaternionUtil
{
    /// <summary>Whether each part differs by no more than calculating with it may have caused.</summary>
    public static bool Approximately(this Quaternion q, Quaternion other) =>
        FloatUtil.Approximately(q.X, other.X) && FloatUtil.Approximately(q.Y, other.Y)
        && FloatUtil.Approximately(q.Z, other.Z) && FloatUtil.Approximately(q.W, other.W);

    /// <summary>The rotation in a matrix that does not scale.</summary>
    public static Quaternion QuaternionFromMatrix(Matrix4 m) => new(
        part(1 + m[0, 0] - m[1, 1] - m[2, 2], m[2, 1] - m[1, 2]),
        part(1 - m[0, 0] + m[1, 1] - m[2, 2], m[0, 2] - m[2, 0]),
        part(1 - m[0, 0] - m[1, 1] + m[2, 2], m[1, 0] - m[0, 1]),
        part(1 + m[0, 0] + m[1, 1] + m[2, 2], 1));

    internal static bool AreEqual(Quaternion q, Quaternion other) => Quaternion.Dot(q, other) > 0.999999f;

    private static float part(float square, float sign) => MathF.Sqrt(MathF.Max(0, square)) / 2 * (sign < 0 ? -1 : 1);
}
