namespace vrk.core.events;

/// <summary>Listeners by the object whose events they want.</summary>
public sealed class EventListeners
{
    private readonly Dictionary<object, EventHandlers> handlers = new(ReferenceEqualityComparer.Instance);

    public void AddListener(object producer, Type eventType, Delegate callback, bool withParam)
    {
        if (!handlers.TryGetValue(producer, out var table))
        {
            handlers[producer] = table = new EventHandlers();
        }

        table.AddHandler(eventType, callback, withParam);
    }

    public void RemoveListener(object producer, Type eventType, Delegate callback, bool withParam)
    {
        if (handlers.TryGetValue(producer, out var table)
            && (table.RemoveHandler(eventType, callback, withParam) == 0 || !producer.Exists()))
        {
            handlers.Remove(producer);
        }
    }

    public void RemoveAllListeners(object producer)
    {
        if (handlers.Remove(producer, out var table))
        {
            table.Clear();
        }
    }

    /// <summary>Calls the listeners of the event's source.</summary>
    public void DispatchEvent(VRKEvent raised)
    {
        if (raised.Source is { } producer && handlers.TryGetValue(producer, out var table))
        {
            table.DispatchEvent(raised);
        }
    }

    /// <summary>Removes listeners and producers that are gone, with a warning for each listener.</summary>
    public void Cleanup()
    {
        // A dictionary may lose entries while it is walked.
        foreach (var (producer, table) in handlers)
        {
            if (table.Cleanup(logCleanedTypes: true) || !producer.Exists())
            {
                handlers.Remove(producer);
            }
        }
    }
}
