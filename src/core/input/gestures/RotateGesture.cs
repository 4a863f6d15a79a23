namespace vrk.core.input.gestures;

/// <summary>How two fingers turn about each other.</summary>
public sealed class RotateGesture : Component
{
    private Gesture? twoFingers;

    /// <summary>Since the last frame, in degrees from −180 to 180. Above 0 it is clockwise.</summary>
    public float Delta => twoFingers is { Active: true, Span: var (before, now) } ? GetAngle(now, before) : 0;

    /// <summary>From one direction to another, the shorter way round.</summary>
    public static float GetAngle(Vector2 from, Vector2 to) =>
        float.RadiansToDegrees(MathF.Atan2((from.X * to.Y) - (from.Y * to.X), Vector2.Dot(from, to)));

    protected override void OnStarted() => twoFingers = MultitouchInputManager.Find().GetGesture(2);
}
