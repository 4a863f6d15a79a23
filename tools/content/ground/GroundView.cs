namespace vantrel.tools.ground;

/// <summary>How the match looks at the board: what stands there is placed with the same camera.</summary>
internal static class GroundView
{
    private const float tilt = 24 * MathF.PI / 180;
    private const float fieldOfView = 30 * MathF.PI / 180;
    private const float distance = 17.5f;

    private static readonly Vector3 forward = new(0, -MathF.Cos(tilt), MathF.Sin(tilt));
    private static readonly Vector3 up = new(0, MathF.Sin(tilt), MathF.Cos(tilt));
    private static readonly Vector3 lookedAt = new(0, 0, -1.12f);
    private static readonly float focus = 0.5f / MathF.Tan(fieldOfView / 2);

    public static Vector3 Eye { get; } = lookedAt - forward * distance;

    /// <summary>The way of the ray through a point of the picture.</summary>
    /// <param name="x">From its middle to the right, in heights of the picture.</param>
    /// <param name="y">From its middle upwards, likewise.</param>
    public static Vector3 RayThrough(float x, float y) => Vector3.Normalize(forward * focus + new Vector3(x, 0, 0) + up * y);

    /// <summary>How far a ray goes from the eye to a height.</summary>
    public static float DistanceTo(float height, Vector3 ray) => (Eye.Y - height) / -ray.Y;
}
