namespace vrk.core.ui.events;

/// <summary>Raises its event when it is created.</summary>
public class EventsOnAwake : Component
{
    [Authored]
    public SceneEvent OnAwakeEvent { get; } = new();

    protected override void OnCreated() => OnAwakeEvent.Invoke();
}
