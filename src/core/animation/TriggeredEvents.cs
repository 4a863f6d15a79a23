/*
 * Looks up an entry by its exact name and invokes its event; a name without an entry only logs a
 * warning.
 */
namespace vrk.core.animation;

/// <summary>Events that clips and others raise by name.</summary>
public sealed class TriggeredEvents : Component
{
    [Authored]
    private List<StringToEvent> triggeredEvents = [];

    public void FireEvents(string triggerName)
    {
        // SingleOrDefault throws if two entries share the name, so each name may be in the list
        // only once.
        if (triggeredEvents.SingleOrDefault(entry => entry.EventName == triggerName) is { } found)
        {
            found.TriggeredEvent.Invoke();
        }
        else
        {
            Log.Warning($"No events found for trigger name: {triggerName}", this);
        }
    }

    public sealed class StringToEvent
    {
        [Authored]
        public string EventName = "";

        [Authored]
        public SceneEvent TriggeredEvent { get; } = new();
    }
}
