namespace vrk.core.events;

/// <summary>The listeners for one event type.</summary>
internal abstract class ListenerList
{
    public abstract int Count { get; }

    public static ListenerList For(Type eventType) =>
        (ListenerList)Activator.CreateInstance(typeof(ListenersFor<>).MakeGenericType(eventType))!;

    /// <summary>Adds a listener at the end, unless it is there already.</summary>
    public abstract void Add(Delegate callback, bool withParam);

    public abstract void Remove(Delegate callback, bool withParam);

    public abstract void RemoveDead(bool log);

    public abstract void Clear();

    /// <summary>Calls the last added first. Listeners that are added meanwhile are not called.</summary>
    public abstract void Invoke(VRKEvent raised);
}
