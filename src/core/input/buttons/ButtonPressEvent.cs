using vrk.core.input.presses;

namespace vrk.core.input.buttons;

/// <summary>Something was done with a button, which raises it.</summary>
/// <param name="press">Null if it wasn't a press: a key, or the game itself.</param>
public abstract class ButtonPressEvent(Press? press) : VRKEvent
{
    public Press? Press => press;
}

public sealed class ButtonClickedEvent(Press? press) : ButtonPressEvent(press);

/// <summary>The button was disabled.</summary>
public sealed class ButtonClickFailedEvent(Press? press) : ButtonPressEvent(press);
