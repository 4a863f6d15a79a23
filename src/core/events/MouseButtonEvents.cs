namespace vrk.core.events;

public abstract class MouseButtonEvent(Transform originalSource, MouseButton button) : BubbleEvent
{
    /// <summary>What the pointer hit first.</summary>
    public virtual Transform OriginalSource { get; } = originalSource;

    public MouseButton Button { get; } = button;
}

public class MouseDownEvent(Transform originalSource, MouseButton button) : MouseButtonEvent(originalSource, button);

/// <summary>A button went up. If that made a click, the event is a <see cref="MouseClickEvent"/>.</summary>
public class MouseUpEvent(Transform originalSource, MouseButton button) : MouseButtonEvent(originalSource, button);

public class MouseClickEvent(Transform originalSource, MouseButton button) : MouseUpEvent(originalSource, button);

public class DoubleClickEvent(Transform originalSource, MouseButton button) : MouseClickEvent(originalSource, button);
