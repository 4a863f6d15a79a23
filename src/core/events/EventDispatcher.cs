/*
 * Passes listener and event calls on to one EventListeners table, which is keyed by the object
 * that raises the events. The public overloads differ in whether the callback takes the event, and
 * meet in add and remove, where null callbacks are dropped. OnCreated publishes the component as
 * Instance, through which EventExtensions finds it, and OnDestroyed withdraws it.
 */
using System.Runtime.CompilerServices;

namespace vrk.core.events;

/// <summary>
/// The scene's event bus: delivers events to those who listen to the object that raised them, and carries bubbling events
/// up through its ancestors. Without one, events go nowhere.
/// </summary>
public sealed class EventDispatcher : Component
{
    private static readonly PerGame<StrongBox<EventDispatcher?>> current = new(static () => new(), outlivesRestart: true);

    private readonly EventListeners listeners = new();

    /// <summary>The dispatcher that was made last, or null.</summary>
    public static EventDispatcher? Instance
    {
        get => current.Value.Value;
        private set => current.Value.Value = value;
    }

    public void AddListener<T>([HeldWeakly] Action? callback, object producer)
        where T : VRKEvent => add(typeof(T), callback, producer, withParam: false);

    public void AddListener<T>([HeldWeakly] Action<T>? callback, object producer)
        where T : VRKEvent => add(typeof(T), callback, producer, withParam: true);

    public void RemoveListener<T>(Action? callback, object? producer)
        where T : VRKEvent => remove(typeof(T), callback, producer, withParam: false);

    public void RemoveListener<T>(Action<T>? callback, object? producer)
        where T : VRKEvent => remove(typeof(T), callback, producer, withParam: true);

    public void RemoveAllListeners(object? producer)
    {
        if (producer is not null)
        {
            listeners.RemoveAllListeners(producer);
        }
    }

    public void DispatchEvent(VRKEvent? raised)
    {
        // Each round serves one source. For a button in a panel in a root, a bubbling event
        // reaches the listeners of button, panel and root in that order. Any other event ends
        // after one round.
        while (raised?.Source is not null)
        {
            listeners.DispatchEvent(raised);

            // This is checked after the listeners ran, since one of them may have called
            // StopBubbling or destroyed the node.
            if (raised is not BubbleEvent { IsBubbling: true, Source: Transform node } || !node.Exists() || !node.Parent.Exists())
            {
                return;
            }

            // Only BubbleEvent lets its source be replaced; the setter of VRKEvent throws the
            // second time.
            raised.Source = node.Parent;
        }
    }

    /// <summary>Forgets listeners that are gone, with a warning for each.</summary>
    public void Cleanup() => listeners.Cleanup();

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        // A newer dispatcher may have taken the place already, and must stay registered when an
        // older one goes.
        if (Instance == this)
        {
            Instance = null;
        }
    }

    private void add(Type eventType, Delegate? callback, object producer, bool withParam)
    {
        if (callback is not null)
        {
            // A null producer throws only when there is a callback to add.
            ArgumentNullException.ThrowIfNull(producer);
            listeners.AddListener(producer, eventType, callback, withParam);
        }
    }

    private void remove(Type eventType, Delegate? callback, object? producer, bool withParam)
    {
        if (callback is not null && producer is not null)
        {
            listeners.RemoveListener(producer, eventType, callback, withParam);
        }
    }
}
