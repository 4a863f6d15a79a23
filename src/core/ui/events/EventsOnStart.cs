namespace vrk.core.ui.events;

/// <summary>Raises its event when it is about to run its first frame.</summary>
public class EventsOnStart : Component
{
    [Authored]
    public SceneEvent OnStartEvent { get; } = new();

    protected override void OnStarted() => OnStartEvent.Invoke();
}
