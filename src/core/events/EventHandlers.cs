namespace vrk.core.events;

/// <summary>
/// Listeners by event type, held weakly. An event reaches those for its own class first, then those for each base class,
/// and of these the last added first.
/// </summary>
public sealed class EventHandlers
{
    private readonly Dictionary<Type, ListenerList> typeDelegates = [];

    /// <summary>Adds a listener at the end, unless it is there already.</summary>
    /// <param name="eventType">An event class.</param>
    /// <param name="callback">A method that takes the event or nothing.</param>
    /// <param name="withParam">Whether it takes the event.</param>
    public void AddHandler(Type eventType, [HeldWeakly] Delegate callback, bool withParam)
    {
        refuseInterface(eventType);

        var list = typeDelegates.GetValueOrDefault(eventType) ?? ListenerList.For(eventType);
        list.Add(callback, withParam);
        typeDelegates[eventType] = list;
    }

    /// <returns>How many event types still have listeners.</returns>
    public int RemoveHandler(Type eventType, Delegate callback, bool withParam)
    {
        refuseInterface(eventType);

        if (typeDelegates.TryGetValue(eventType, out var list))
        {
            list.Remove(callback, withParam);

            if (list.Count == 0)
            {
                typeDelegates.Remove(eventType);
            }
        }

        return typeDelegates.Count;
    }

    /// <summary>Calls the listeners. One that fails is logged and does not keep the others from being called.</summary>
    /// <returns>Whether there was any list for the event's class or a base class.</returns>
    public bool DispatchEvent(VRKEvent raised)
    {
        var heard = false;

        for (var type = raised.GetType(); type is not null; type = type.BaseType)
        {
            if (typeDelegates.TryGetValue(type, out var list))
            {
                heard = true;
                list.Invoke(raised);
            }
        }

        return heard;
    }

    /// <summary>Removes the listeners whose targets are gone.</summary>
    /// <returns>Whether no listener is left.</returns>
    public bool Cleanup(bool logCleanedTypes)
    {
        // A dictionary may lose entries while it is walked.
        foreach (var (type, list) in typeDelegates)
        {
            list.RemoveDead(logCleanedTypes);

            if (list.Count == 0)
            {
                typeDelegates.Remove(type);
            }
        }

        return typeDelegates.Count == 0;
    }

    public void Clear()
    {
        foreach (var list in typeDelegates.Values)
        {
            list.Clear();
        }

        typeDelegates.Clear();
    }

    private static void refuseInterface(Type eventType)
    {
        if (eventType.IsInterface)
        {
            throw new InvalidOperationException("Interface types are not valid for events");
        }
    }
}
