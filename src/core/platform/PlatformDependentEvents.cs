namespace vrk.core.platform;

/// <summary>Has a scene do other things on other kinds of device.</summary>
public class PlatformDependentEvents : Component
{
    [Authored]
    private List<PlatformToEvent> platformEvents = [];

    /// <summary>Whether kinds without an event have that of the default kind.</summary>
    [Authored]
    private bool allowFallbackToDefault = true;

    public void Input_FirePlatformEvent() => platformEvents.ForThisDevice(allowFallbackToDefault)?.PlatformEvent.Invoke();
}

/// <inheritdoc/>
public sealed class PlatformEventsOnAwake : PlatformDependentEvents
{
    protected override void OnCreated() => Input_FirePlatformEvent();
}

/// <inheritdoc/>
public sealed class PlatformEventsOnStart : PlatformDependentEvents
{
    protected override void OnStarted() => Input_FirePlatformEvent();
}

/// <summary>What one kind of device does.</summary>
public sealed class PlatformToEvent : ForPlatform
{
    [Authored]
    public SceneEvent PlatformEvent { get; } = new();
}
