/*
 * Carries a press to listeners; null throws, so they needn't check.
 */
namespace vrk.core.input;

public class PressEvent : VRKEvent
{
    public PressEvent(Press press)
    {
        ArgumentNullException.ThrowIfNull(press);
        Press = press;
    }

    public Press Press { get; }
}
