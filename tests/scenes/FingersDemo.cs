/*
 * Applies the deltas of a pinch and a rotate gesture, both required on the same object, to its
 * local rotation and scale.
 */
using vrk.core.input.gestures;

namespace vantrel.scenes;

/// <summary>Turns and sizes its object with two fingers.</summary>
public sealed class FingersDemo : Component
{
    private PinchGesture pinch = null!;
    private RotateGesture turn = null!;

    protected override void OnCreated()
    {
        pinch = this.GetComponentOrThrow<PinchGesture>();
        turn = this.GetComponentOrThrow<RotateGesture>();
    }

    protected override void OnFrame()
    {
        Transform.LocalRotation *= Rotations.About(Vector3.UnitZ, -turn.Delta);
        // The factor builds on the present scale: a delta of 0.1 gives 0.8, and 0 changes nothing.
        Transform.LocalScale *= 1 - (2 * pinch.Delta);
    }
}
