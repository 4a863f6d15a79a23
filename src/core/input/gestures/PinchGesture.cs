namespace vrk.core.input.gestures;

/// <summary>How two fingers come together or part.</summary>
public sealed class PinchGesture : Component
{
    private Gesture? twoFingers;

    /// <summary>Since the last frame. Above 0 they come together; 1 would be the whole screen, squared.</summary>
    public float Delta
    {
        get
        {
            if (twoFingers is not { Active: true, Span: var (before, now) })
            {
                return 0;
            }

            return (before.LengthSquared() - now.LengthSquared()) / Engine.Current.Drawing.ScreenSize.LengthSquared();
        }
    }

    protected override void OnStarted() => twoFingers = MultitouchInputManager.Find().GetGesture(2);
}
