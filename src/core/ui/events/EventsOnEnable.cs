namespace vrk.core.ui.events;

/// <summary>Raises its event when it is enabled.</summary>
public class EventsOnEnable : Component
{
    [Authored]
    public SceneEvent OnEnableEvent { get; } = new();

    protected override void OnEnabled() => OnEnableEvent.Invoke();
}
