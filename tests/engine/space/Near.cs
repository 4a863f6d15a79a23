/*
 * Compares vectors by distance and rotations by the angle between them, because rounding makes
 * exact equality useless after a few steps.
 */
namespace vrk.engine.tests.space;

internal static class Near
{
    /// <summary>
    /// A NaN fails too, since it compares as false.
    /// </summary>
    public static void Equal(Vector3 expected, Vector3 actual, float tolerance = 1e-4f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"Expected {expected}, got {actual}.");

    public static void Equal(Quaternion expected, Quaternion actual, float degrees = 0.001f) =>
        Assert.True(Rotations.Angle(expected, actual) <= degrees, $"Expected {expected}, got {actual}.");
}
