/*
 * Forwards calls on any object to the current EventDispatcher, with that object as producer or
 * source. Each method looks the dispatcher up anew through findDispatcher and does nothing without
 * one, so a listener that is added before a dispatcher exists is not remembered.
 */
using System.Diagnostics.CodeAnalysis;

namespace vrk.core.events;

/// <summary>Listens to the events of one object, and raises events from it: <c>button.AddListener&lt;ClickEvent&gt;(open);</c></summary>
public static class EventExtensions
{
    public static void AddListener<T>(this object? source, [HeldWeakly] Action? callback)
        where T : VRKEvent
    {
        if (source is not null && findDispatcher(out var dispatcher))
        {
            dispatcher.AddListener<T>(callback, source);
        }
    }

    public static void AddListener<T>(this object? source, [HeldWeakly] Action<T>? callback)
        where T : VRKEvent
    {
        if (source is not null && findDispatcher(out var dispatcher))
        {
            dispatcher.AddListener(callback, source);
        }
    }

    public static void RemoveListener<T>(this object? source, Action? callback)
        where T : VRKEvent
    {
        // A null source needs no check here, because the dispatcher ignores a null producer on
        // removal.
        if (findDispatcher(out var dispatcher))
        {
            dispatcher.RemoveListener<T>(callback, source);
        }
    }

    public static void RemoveListener<T>(this object? source, Action<T>? callback)
        where T : VRKEvent
    {
        if (findDispatcher(out var dispatcher))
        {
            dispatcher.RemoveListener(callback, source);
        }
    }

    /// <summary>Raises an event from this object. One that was raised before is copied, and keeps its first source.</summary>
    public static void DispatchEvent(this object? source, VRKEvent? raised)
    {
        if (raised is null)
        {
            return;
        }

        // The source of a plain event can be set only once, so raising it again needs a copy whose
        // source is null.
        if (raised.Source is not null)
        {
            raised = raised.CloneWithNewSource();
        }

        // A BubbleEvent throws here if the source is neither null nor a Transform. With a null
        // source the dispatcher calls nobody.
        raised.Source = source;

        if (findDispatcher(out var dispatcher))
        {
            dispatcher.DispatchEvent(raised);
        }
    }

    private static bool findDispatcher([NotNullWhen(true)] out EventDispatcher? dispatcher)
    {
        dispatcher = EventDispatcher.Instance;
        return dispatcher.Exists();
    }
}
