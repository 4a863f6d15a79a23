using vrk.engine.ui;

namespace vantrel.ui;

/// <summary>Raises one of two events by the state of a toggle.</summary>
public class ToggleBoolEvents : Component
{
    [Authored("toggle")]
    private Toggle _toggle = null!;

    [Authored("onInputTrue")]
    public SceneEvent Output_OnInputTrue { get; } = new();

    [Authored("onInputFalse")]
    public SceneEvent Output_OnInputFalse { get; } = new();

    public void Toggle_BoolValue() => (_toggle.IsOn ? Output_OnInputTrue : Output_OnInputFalse).Invoke();
}
