namespace vrk.engine.scene;

/// <summary>
/// An event that content files can wire to methods of components, and code can listen to. The wired calls come first,
/// each kind in the order in which it was added. A failing listener is logged and does not keep the others from being
/// called; one that was destroyed is passed over.
/// </summary>
public abstract class SceneEventBase
{
    private WiredCall[] wired = [];

    public void Wire(WiredCall call) => wired = [.. wired, call];

    internal void TakeWiredCalls(SceneEventBase original)
    {
        if (original.wired.Length > 0)
        {
            wired = Array.ConvertAll(original.wired, static call => call.ForCopy());
        }
    }

    private protected void RunWired(object? first = null, object? second = null)
    {
        foreach (var call in wired)
        {
            call.Run(first, second);
        }
    }

    private protected bool HasWired => wired.Length > 0;
}

/// <inheritdoc/>
public class SceneEvent : SceneEventBase
{
    private Listeners<Action> listeners;

    /// <summary>Whether anybody hears it.</summary>
    public bool HasListeners => HasWired || listeners.Any;

    public void AddListener(Action listener) => listeners.Add(listener);

    public void RemoveListener(Action listener) => listeners.Remove(listener);

    public void RemoveAllListeners() => listeners.Clear();

    public void Invoke()
    {
        RunWired();
        listeners.Tell(static listener => listener());
    }
}

/// <inheritdoc/>
public class SceneEvent<T> : SceneEventBase
{
    private Listeners<Action<T>> listeners;

    public void AddListener(Action<T> listener) => listeners.Add(listener);

    public void RemoveListener(Action<T> listener) => listeners.Remove(listener);

    public void RemoveAllListeners() => listeners.Clear();

    public void Invoke(T value)
    {
        if (HasWired)
        {
            RunWired(value);
        }

        listeners.Tell(value, static (listener, value) => listener(value));
    }
}

/// <inheritdoc/>
public class SceneEvent<T1, T2> : SceneEventBase
{
    private Listeners<Action<T1, T2>> listeners;

    public void AddListener(Action<T1, T2> listener) => listeners.Add(listener);

    public void RemoveListener(Action<T1, T2> listener) => listeners.Remove(listener);

    public void RemoveAllListeners() => listeners.Clear();

    public void Invoke(T1 first, T2 second)
    {
        if (HasWired)
        {
            RunWired(first, second);
        }

        listeners.Tell((first, second), static (listener, values) => listener(values.first, values.second));
    }
}
