using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>Switches a toggle over at a named input, if the player could do so.</summary>
public class TryFlipToggleOnInput : RegisterGlobalInputFunction
{
    [Authored]
    private Toggle? toggle;

    [Authored]
    private SceneEvent? onSuccessEvent;

    [Authored]
    private SceneEvent? onFailureEvent;

    protected override bool canExecuteFunction() => toggle.Exists() && toggle.ActiveAndEnabled && toggle.IsInteractable();

    protected override void executeFunction() => toggle!.IsOn = !toggle.IsOn;

    protected override void onSuccess() => onSuccessEvent?.Invoke();

    protected override void onFailure() => onFailureEvent?.Invoke();
}
