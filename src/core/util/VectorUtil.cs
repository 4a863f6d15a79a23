using vrk.engine.ui;

namespace vrk.core.util;

public static class VectorUtil
{
    public static Vector2 Abs(Vector2 vector) => Vector2.Abs(vector);

    public static Vector3 Abs(Vector3 vector) => Vector3.Abs(vector);

    public static Vector4 Abs(Vector4 vector) => Vector4.Abs(vector);

    public static Vector2 ToV2(float f) => new(f);

    public static Vector2 ToV2(this Vector3 vector) => new(vector.X, vector.Y);

    public static Vector3 ToV3(float f) => new(f);

    public static Vector3 ToV3(this Vector2 vector) => new(vector, 0);

    public static Vector2 Clamp01(Vector2 vector) => Vector2.Clamp(vector, Vector2.Zero, Vector2.One);

    public static Vector3 Clamp01(Vector3 vector) => Vector3.Clamp(vector, Vector3.Zero, Vector3.One);

    /// <summary>Whether each part differs by no more than calculating with it may have caused.</summary>
    public static bool Approximately(this Vector2 vector, Vector2 other) =>
        FloatUtil.Approximately(vector.X, other.X) && FloatUtil.Approximately(vector.Y, other.Y);

    /// <inheritdoc cref="Approximately(Vector2,Vector2)"/>
    public static bool Approximately(this Vector3 vector, Vector3 other) =>
        FloatUtil.Approximately(vector.X, other.X) && FloatUtil.Approximately(vector.Y, other.Y) && FloatUtil.Approximately(vector.Z, other.Z);

    public static Vector2 withX(this Vector2 vector, float value) => vector with { X = value };

    public static Vector2 withY(this Vector2 vector, float value) => vector with { Y = value };

    public static Vector3 withX(this Vector3 vector, float value) => vector with { X = value };

    public static Vector3 withY(this Vector3 vector, float value) => vector with { Y = value };

    public static Vector3 withZ(this Vector3 vector, float value) => vector with { Z = value };

    public static Vector2 plusX(this Vector2 vector, float value) => vector with { X = vector.X + value };

    public static Vector2 plusY(this Vector2 vector, float value) => vector with { Y = vector.Y + value };

    public static Vector3 plusX(this Vector3 vector, float value) => vector with { X = vector.X + value };

    public static Vector3 plusY(this Vector3 vector, float value) => vector with { Y = vector.Y + value };

    public static Vector3 plusZ(this Vector3 vector, float value) => vector with { Z = vector.Z + value };

    /// <summary>Where the middle of a text lies, seen from the corner, edge or middle by which it is held.</summary>
    public static Vector3 GetTextAnchorOffsetScale(Alignment anchor) =>
        new(away(anchor, Alignment.Left, Alignment.Right), away(anchor, Alignment.Bottom, Alignment.Top), 0);

    /// <summary>The angle between two directions in radians, negative when the first one lies to the left of the second.</summary>
    public static float GetSignedAngleBetweenVectors(Vector3 fromVector, Vector3 toVector, Vector3 toVectorsRight)
    {
        var from = Vector3.Normalize(fromVector);
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(from, Vector3.Normalize(toVector)), -1, 1));
        return Vector3.Dot(from, toVectorsRight) < 0 ? -angle : angle;
    }

    /// <summary>Turns an object about a plane's normal, so that the side which faces one way at rest faces another.</summary>
    /// <param name="transform">What is turned.</param>
    /// <param name="directionToFace">Where the side is to face.</param>
    /// <param name="destRight">The right hand of somebody who looks there.</param>
    /// <param name="originalFacing">Where the side faces while the object is not turned.</param>
    /// <param name="planeNormal">The normal of the plane in which all of these lie, on the side of that somebody's feet.</param>
    public static void FaceAlongPlane(
        Transform transform, Vector3 directionToFace, Vector3 destRight, Vector3 originalFacing, Vector3 planeNormal)
    {
        var angle = GetSignedAngleBetweenVectors(originalFacing, directionToFace, destRight);
        transform.LocalRotation = Rotations.About(planeNormal, float.RadiansToDegrees(angle));
    }

    /// <summary>How far a point lies before a plane, in lengths of the normal.</summary>
    public static float PlanePointDistance(Vector3 planeCenter, Vector3 planeNormal, Vector3 point) =>
        Vector3.Dot(point - planeCenter, planeNormal);

    internal static bool AreEqual(Vector3 vector, Vector3 other) => Vector3.DistanceSquared(vector, other) < 1e-10f;

    /// <summary>Divides part by part and leaves parts alone that would be divided by 0.</summary>
    internal static Vector3 DivideSafely(Vector3 vector, Vector3 by) =>
        new(by.X == 0 ? vector.X : vector.X / by.X, by.Y == 0 ? vector.Y : vector.Y / by.Y, by.Z == 0 ? vector.Z : vector.Z / by.Z);

    private static float away(Alignment anchor, Alignment low, Alignment high) =>
        (anchor & (low | high)) is var side && side == low ? 1 : side == high ? -1 : 0;
}
