/*
 * Names the buttons that a MouseButtonEvent can report in Button.
 */
namespace vrk.core.events;

public enum MouseButton
{
    LEFT = 0,
    RIGHT = 1,
    MIDDLE = 2,
}
