namespace vrk.core.input.presses;

/// <summary>Something about a press. The <see cref="InputManager"/> raises the beginning and the end of each.</summary>
public class PressEvent : VRKEvent
{
    public PressEvent(Press press)
    {
        ArgumentNullException.ThrowIfNull(press);
        Press = press;
    }

    public Press Press { get; }
}

public class PressStartedEvent(Press press) : PressEvent(press);

public class PressEndedEvent(Press press) : PressEvent(press);
