namespace vrk.core.ui.events;

/// <summary>Raises its event when it is disabled.</summary>
public class EventsOnDisable : Component
{
    [Authored]
    public SceneEvent OnDisableEvent { get; } = new();

    protected override void OnDisabled() => OnDisableEvent.Invoke();
}
