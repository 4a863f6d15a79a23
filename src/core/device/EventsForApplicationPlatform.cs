using vrk.core.application;

namespace vrk.core.device;

/// <summary>Lets a scene do different things on different platforms.</summary>
public sealed class EventsForApplicationPlatform : Component
{
    [Authored]
    private List<EventForApplicationPlatform> eventsByPlatform = [];

    /// <summary>Raises the events of all entries for the platform that the client runs on, in their order.</summary>
    public void PerformEvents()
    {
        foreach (var entry in eventsByPlatform)
        {
            if (entry.ApplicationPlatform == VRKApplication.platform)
            {
                entry.Event.Invoke();
            }
        }
    }
}

/// <summary>What one platform does.</summary>
public sealed class EventForApplicationPlatform
{
    [Authored]
    public ApplicationPlatform ApplicationPlatform;

    [Authored]
    public SceneEvent Event { get; } = new();
}
