/*
 * Keeps listeners in the order of their adding in the slots below end, some of which may be gaps.
 * Remove, RemoveDead and Clear empty slots through removeAt and then call closeGaps, which moves
 * slots only while no Invoke runs. Since slots hold delegates weakly, lifelines ties each delegate
 * to its target while it is listed.
 */
namespace vrk.core.events;

/// <summary>
/// A list that may be changed while it is walked, by the listeners themselves: a removed one leaves a gap until the last
/// walk has ended, so that nobody is passed over or called twice.
/// </summary>
internal sealed class ListenersFor<TEvent> : ListenerList
    where TEvent : class
{
    /// <summary>An array, since a list costs a fifth of the time of a walk.</summary>
    private WeakDelegate<TEvent>[] listeners = new WeakDelegate<TEvent>[4];

    private readonly Lifelines lifelines = new();
    private int end;
    /// <summary>
    /// Counts the running Invoke calls, which nest when a listener raises the same event again.
    /// </summary>
    private int walks;
    private int gaps;

    public override int Count => end - gaps;

    public override void Add(Delegate callback, bool withParam)
    {
        if (indexOf(callback, withParam) >= 0)
        {
            return;
        }

        if (end == listeners.Length)
        {
            Array.Resize(ref listeners, end * 2);
        }

        listeners[end++] = new WeakDelegate<TEvent>(callback, withParam);
        lifelines.Tie(callback);
    }

    public override void Remove(Delegate callback, bool withParam)
    {
        var index = indexOf(callback, withParam);

        if (index >= 0)
        {
            removeAt(index);
            closeGaps();
        }
    }

    public override void RemoveDead(bool log)
    {
        for (var i = end - 1; i >= 0; i--)
        {
            // A gap has no Method, which tells it from a dead listener.
            if (listeners[i] is { IsAlive: false, Method: { } method })
            {
                if (log)
                {
                    var owner = method.DeclaringType is { } type ? CoreUtils.GetTypeTree(type) : "";
                    Log.Warning($"Event listener ({owner}) of type {typeof(TEvent).Name} was not removed!");
                }

                removeAt(i);
            }
        }

        closeGaps();
    }

    public override void Clear()
    {
        for (var i = 0; i < end; i++)
        {
            removeAt(i);
        }

        closeGaps();
    }

    public override void Invoke(VRKEvent raised)
    {
        var typed = (TEvent)(object)raised;
        walks++;

        // Starts from the end as it is now, so listeners added meanwhile land above i. The field
        // is read afresh each time because Add may replace the array.
        for (var i = end - 1; i >= 0; i--)
        {
            try
            {
                listeners[i].Invoke(typed);
            }
            catch (Exception failure)
            {
                // If the listener removed itself before it failed, the slot is empty and the log
                // gets null.
                Log.Exception(failure, listeners[i].GetStrongRef() as EngineObject);
            }
        }

        walks--;
        closeGaps();
    }

    private int indexOf(Delegate callback, bool withParam)
    {
        for (var i = 0; i < end; i++)
        {
            if (listeners[i].Equals(callback, withParam))
            {
                return i;
            }
        }

        return -1;
    }

    private void removeAt(int index)
    {
        if (listeners[index].Method is not null)
        {
            // A collected delegate has nothing left to cut. That of a destroyed but still
            // referenced target has, and must be read before the slot is emptied.
            if (listeners[index].Callback is { } callback)
            {
                lifelines.Cut(callback);
            }

            listeners[index] = default;
            gaps++;
        }
    }

    private void closeGaps()
    {
        // Moving slots during a walk would shift listeners under its index.
        if (walks > 0 || gaps == 0)
        {
            return;
        }

        var kept = 0;

        // With A, gap, C, the end is 3: C moves to slot 1, slot 2 is cleared and the end becomes
        // 2.
        for (var i = 0; i < end; i++)
        {
            if (listeners[i].Method is not null)
            {
                listeners[kept++] = listeners[i];
            }
        }

        Array.Clear(listeners, kept, end - kept);
        end = kept;
        gaps = 0;
    }
}
