using vrk.core.input.presses;

namespace vrk.core.animation.parameters;

/// <summary>On in the frames in which a finger or a button of the mouse lets go.</summary>
public sealed class ToggleParameterOnAnyTap() : ParameterSetter("AnyTap")
{
    private InputManager input = null!;

    protected override void OnStarted() => input = InputManager.Find();

    protected override void OnFrame() => set(input.AnyPressEnded);
}
