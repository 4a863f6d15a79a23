using vrk.core.input.presses;

namespace vrk.core.input.gestures;

/// <summary>Raised by the gesture itself.</summary>
public abstract class GestureEvent(Gesture gesture, TouchPress first) : VRKEvent
{
    public Gesture Gesture => gesture;

    /// <summary>The finger that came first.</summary>
    public TouchPress First => first;
}

/// <summary>The last finger that it needs has come.</summary>
public sealed class GestureStartedEvent(Gesture gesture, TouchPress first) : GestureEvent(gesture, first);

/// <summary>One of its fingers has gone.</summary>
public sealed class GestureEndedEvent(Gesture gesture, TouchPress first) : GestureEvent(gesture, first);
