using vrk.core.input.modules;

namespace vrk.core.animation.parameters;

/// <summary>On in the frames in which a key or a button of any device goes down.</summary>
public sealed class ToggleParameterOnAnyKeyPressed() : ParameterSetter("AnyKeyPressed")
{
    protected override void OnFrame()
    {
        var devices = InputDetector.Current;
        set(devices.Exists() && (devices.GetAnyKeyboardButtonPressed() || devices.GetAnyGamepadButtonPressed() || devices.GetAnyMouseButtonDown()));
    }
}
