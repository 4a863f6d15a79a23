namespace vrk.core.binding.circuits;

/// <summary>Raises one event for true and another for false.</summary>
public class BoolEvents : Component
{
    [Authored("onInputTrue")]
    public SceneEvent Output_OnInputTrue { get; } = new();

    [Authored("onInputFalse")]
    public SceneEvent Output_OnInputFalse { get; } = new();

    public void Input_BoolValue(bool boolVal) => (boolVal ? Output_OnInputTrue : Output_OnInputFalse).Invoke();
}
