using vrk.engine.ui;

namespace vrk.core.ui.events;

/// <summary>Raises events when keys or a gamepad use its object or want to leave it.</summary>
public sealed class SubmitCancelTrigger : Component, ISelectHandler, ISubmitHandler, ICancelHandler
{
    [Authored]
    private SceneEvent? selectTrigger;

    [Authored]
    private SceneEvent? submitTrigger;

    [Authored]
    private SceneEvent? cancelTrigger;

    public void HandleSelect(UiEvent cause) => selectTrigger?.Invoke();

    public void HandleSubmit(UiEvent submit) => submitTrigger?.Invoke();

    public void HandleCancel(UiEvent cancel) => cancelTrigger?.Invoke();
}
