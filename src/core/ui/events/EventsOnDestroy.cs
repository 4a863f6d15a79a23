namespace vrk.core.ui.events;

/// <summary>Raises its event when it is destroyed.</summary>
public class EventsOnDestroy : Component
{
    [Authored]
    public SceneEvent OnDestroyEvent { get; } = new();

    protected override void OnDestroyed() => OnDestroyEvent.Invoke();
}
