namespace vrk.core.ui.events;

/// <summary>Raises its event when it is created.</summary>
public class EventsOnAwake : Component
{
    [Authored]
    public SceneEvent OnAwakeEvent { get; } = new();

    protected override void OnCreated() => OnAwakeEvent.Invoke();
}

/// <summary>Raises its event when it is about to run its first frame.</summary>
public class EventsOnStart : Component
{
    [Authored]
    public SceneEvent OnStartEvent { get; } = new();

    protected override void OnStarted() => OnStartEvent.Invoke();
}

/// <summary>Raises its event when it is enabled.</summary>
public class EventsOnEnable : Component
{
    [Authored]
    public SceneEvent OnEnableEvent { get; } = new();

    protected override void OnEnabled() => OnEnableEvent.Invoke();
}

/// <summary>Raises its event when it is disabled.</summary>
public class EventsOnDisable : Component
{
    [Authored]
    public SceneEvent OnDisableEvent { get; } = new();

    protected override void OnDisabled() => OnDisableEvent.Invoke();
}

/// <summary>Raises its event when it is destroyed.</summary>
public class EventsOnDestroy : Component
{
    [Authored]
    public SceneEvent OnDestroyEvent { get; } = new();

    protected override void OnDestroyed() => OnDestroyEvent.Invoke();
}
