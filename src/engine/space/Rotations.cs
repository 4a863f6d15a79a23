namespace vrk.engine.space;

/// <summary>
/// Makes and reads rotations. Angles are in degrees; a positive one turns clockwise for somebody who looks along the
/// axis, so +90° about y turns forward (z) to the right (x).
/// </summary>
public static class Rotations
{
    public static Quaternion About(Vector3 axis, float degrees) =>
        axis == Vector3.Zero
            ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), float.DegreesToRadians(degrees));

    /// <summary>Turns about z first, then x, then y, each time about the fixed axes.</summary>
    public static Quaternion FromEuler(Vector3 degrees) => FromEuler(degrees.X, degrees.Y, degrees.Z);

    /// <inheritdoc cref="FromEuler(Vector3)"/>
    public static Quaternion FromEuler(float x, float y, float z) =>
        Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(y), float.DegreesToRadians(x), float.DegreesToRadians(z));

    /// <summary>
    /// The angles, each from 0 up to 360, from which <see cref="FromEuler(Vector3)"/> makes this rotation. Looking
    /// straight up or down, where y and z turn about the same line, z is 0.
    /// </summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        double x = rotation.X, y = rotation.Y, z = rotation.Z, w = rotation.W;
        var scale = 2 / (x * x + y * y + z * z + w * w);
        var sinX = scale * (w * x - y * z);
        var sinZ = scale * (x * y + w * z);
        var cosZ = 1 - scale * (x * x + z * z);
        var cosX = Math.Sqrt(sinZ * sinZ + cosZ * cosZ);

        // Nearer to the pole than this the angles about y and z are made of rounding errors.
        return cosX < 1e-6
            ? new Vector3(
                degrees(sinX, cosX),
                degrees(scale * (w * y - x * z), 1 - scale * (y * y + z * z)),
                0)
            : new Vector3(
                degrees(sinX, cosX),
                degrees(scale * (x * z + w * y), 1 - scale * (x * x + y * y)),
                degrees(sinZ, cosZ));
    }

    /// <summary>
    /// Turns z to <paramref name="forward"/> and y as near to <paramref name="up"/> as that allows. No rotation when
    /// forward is zero.
    /// </summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        if (forward == Vector3.Zero)
        {
            return Quaternion.Identity;
        }

        var z = Vector3.Normalize(forward);
        var right = Vector3.Cross(up, z);

        if (right.LengthSquared() < 1e-12f * up.LengthSquared() || up == Vector3.Zero)
        {
            return FromTo(Vector3.UnitZ, z);
        }

        var x = Vector3.Normalize(right);
        var y = Vector3.Cross(z, x);
        var axes = Matrix4x4.Create(x.AsVector4(), y.AsVector4(), z.AsVector4(), Vector4.UnitW);

        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(axes));
    }

    public static Quaternion Look(Vector3 forward) => Look(forward, Vector3.UnitY);

    /// <summary>The shortest turn that brings one direction to the other; between opposite ones, any of the half turns.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        if (from == Vector3.Zero || to == Vector3.Zero)
        {
            return Quaternion.Identity;
        }

        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        var cosine = Vector3.Dot(from, to);

        if (cosine < -0.999999f)
        {
            var side = MathF.Abs(from.X) < 0.8f ? Vector3.UnitX : Vector3.UnitY;

            return new Quaternion(Vector3.Normalize(Vector3.Cross(from, side)), 0);
        }

        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + cosine));
    }

    /// <summary>The rotation a fraction of the shorter way from one to the other. The fraction is held within 0…1.</summary>
    public static Quaternion Slerp(Quaternion from, Quaternion to, float fraction) =>
        Quaternion.Normalize(Quaternion.Slerp(from, to, Math.Clamp(fraction, 0, 1)));

    /// <summary>How far apart two rotations are, from 0 to 180.</summary>
    public static float Angle(Quaternion from, Quaternion to)
    {
        var turn = Quaternion.Conjugate(from) * to;
        var sine = new Vector3(turn.X, turn.Y, turn.Z).Length();

        return float.RadiansToDegrees(2 * MathF.Atan2(sine, MathF.Abs(turn.W)));
    }

    private static float degrees(double sine, double cosine)
    {
        var angle = (float)double.RadiansToDegrees(Math.Atan2(sine, cosine));

        if (angle < 0)
        {
            angle += 360;
        }

        // An angle a hair below zero rounds to the full circle.
        return angle >= 360 ? 0 : angle;
    }
}
