namespace vantrel.tools.ground;

/// <summary>From where the board is looked at: what stands there is placed with the same camera.</summary>
internal sealed class GroundView
{
    private readonly Vector3 forward;
    private readonly Vector3 up;
    private readonly Vector3 right;
    private readonly float focus;

    /// <param name="tilt">From straight above, in degrees.</param>
    /// <param name="turn">To the right, likewise.</param>
    /// <param name="fieldOfView">From the lower edge of the picture to the upper one, likewise.</param>
    /// <param name="distance">From what is looked at.</param>
    /// <param name="lookedAt">Seen from above.</param>
    private GroundView(float tilt, float turn, float fieldOfView, float distance, Vector2 lookedAt)
    {
        var (down, along) = MathF.SinCos(tilt * MathF.PI / 180);
        var (aside, ahead) = MathF.SinCos(turn * MathF.PI / 180);
        forward = new Vector3(down * aside, -along, down * ahead);
        up = new Vector3(along * aside, down, along * ahead);
        right = new Vector3(ahead, 0, -aside);
        focus = 0.5f / MathF.Tan(fieldOfView * MathF.PI / 360);
        Eye = new Vector3(lookedAt.X, 0, lookedAt.Y) - forward * distance;
    }

    /// <summary>How the match looks at it.</summary>
    public static GroundView Match { get; } = new(24, 0, 30, 17.5f, new(0, -1.12f));

    /// <summary>Past the totem's stand into the distance.</summary>
    public static GroundView Corner { get; } = new(64, 46, 32, 13, new(-1.6f, -2.8f)) { Shift = new(0.05f, 0.06f) };

    /// <summary>All of it, left of what there is to choose from.</summary>
    public static GroundView Whole { get; } = new(30, 0, 30, 25.4f, Vector2.Zero) { Shift = new(-0.278f, 0.01f) };

    /// <summary>Where the middle of the view lies in the picture, to the right and upwards, in heights of the picture.</summary>
    public Vector2 Shift { get; private init; }

    public Vector3 Eye { get; }

    /// <summary>The way of the ray through a point of the picture.</summary>
    /// <param name="x">From its middle to the right, in heights of the picture.</param>
    /// <param name="y">From its middle upwards, likewise.</param>
    public Vector3 RayThrough(float x, float y) => Vector3.Normalize(forward * focus + right * (x - Shift.X) + up * (y - Shift.Y));

    /// <summary>How far a ray goes from the eye to a height.</summary>
    public float DistanceTo(float height, Vector3 ray) => (Eye.Y - height) / -ray.Y;
}
