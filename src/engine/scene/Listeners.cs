namespace vrk.engine.scene;

/// <summary>The listeners of an event. A call in progress goes on with those that were there when it began.</summary>
internal struct Listeners<T>
    where T : Delegate
{
    private T[]? all;

    public readonly bool Any => all is { Length: > 0 };

    /// <summary>Those that were destroyed make room, since views that come and go seldom take their leave.</summary>
    public void Add(T listener) => all = [.. Array.FindAll(all ?? [], isAlive), listener];

    public void Remove(T listener)
    {
        var at = Array.IndexOf(all ?? [], listener);

        if (at >= 0)
        {
            all = [.. all.AsSpan(0, at), .. all.AsSpan(at + 1)];
        }
    }

    public void Clear() => all = null;

    /// <inheritdoc cref="Tell{TValue}"/>
    public readonly void Tell(Action<T> call) => Tell(call, static (listener, call) => call(listener));

    /// <summary>Calls each one that wasn't destroyed. A failing one is logged and does not keep the others from being called.</summary>
    public readonly void Tell<TValue>(TValue value, Action<T, TValue> call)
    {
        foreach (var listener in all ?? [])
        {
            if (!isAlive(listener))
            {
                continue;
            }

            try
            {
                call(listener, value);
            }
            catch (Exception failure)
            {
                Log.Exception(failure, listener.Target as EngineObject);
            }
        }
    }

    private static bool isAlive(T listener) => listener.Target is not EngineObject { Life: Life.Dead };
}
