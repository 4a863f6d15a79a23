namespace vrk.core.rendering.looks;

/// <summary>Turns to whichever of four sides of another object faces the viewer, as a sign on a turning table would.</summary>
public sealed class PlanarBillboard : Component
{
    /// <summary>How much of the way it goes in a second.</summary>
    [Authored]
    private float speedFactor = 10;

    /// <summary>Below 1 it would rather show its left or right side.</summary>
    [Authored]
    private float horizontalScaleBias = 0.5f;

    /// <summary>Its own object if not set.</summary>
    [Authored]
    private Transform? referenceObject;

    protected override void OnFrame()
    {
        var reference = referenceObject.Exists() ? referenceObject : Transform;
        var (forward, right) = (reference.Forward, Vector3.Transform(Vector3.UnitX, reference.Rotation));
        var view = Vector3.Cross(Vector3.UnitX, reference.Up);
        view = view.LengthSquared() < 1e-6f ? forward : view;
        var (ahead, aside) = (Vector3.Dot(forward, view), Vector3.Dot(right, view));
        var facing = MathF.Abs(ahead) >= MathF.Abs(aside) * horizontalScaleBias ? forward * MathF.Sign(ahead) : right * MathF.Sign(aside);
        Transform.Rotation = Rotations.Slerp(Transform.Rotation, Rotations.Look(facing, reference.Up), FloatUtil.Clamp01(Time.Delta * speedFactor));
    }
}
