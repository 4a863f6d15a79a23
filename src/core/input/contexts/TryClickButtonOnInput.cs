using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>Clicks a button at a named input, if the player could do so.</summary>
public class TryClickButtonOnInput : RegisterGlobalInputFunction
{
    [Authored]
    private Button? button;

    [Authored]
    private bool ignoreInteractable;

    /// <summary>Whether the button must be one that can be selected at the time.</summary>
    [Authored]
    private bool checkIfValidSelectable;

    [Authored]
    private SceneEvent? onSuccessEvent;

    [Authored]
    private SceneEvent? onFailureEvent;

    protected override bool canExecuteFunction() =>
        button.Exists() && button.ActiveAndEnabled && (ignoreInteractable || button.IsInteractable())
        && (!checkIfValidSelectable || EventSystem.Current!.IsSelectionAllowed(button))
        && !EventSystem.Current!.RefuseIfHasty(button.Object);

    protected override void executeFunction() => button!.OnClick.Invoke();

    protected override void onSuccess() => onSuccessEvent?.Invoke();

    protected override void onFailure() => onFailureEvent?.Invoke();
}
