namespace vrk.engine.scene;

internal static class Listeners
{
    public static bool IsAlive(Delegate listener) => listener.Target is not EngineObject { Life: Life.Dead };
}

/// <summary>The listeners of an event. A call in progress goes on with those that were there when it began.</summary>
internal struct Listeners<T>
    where T : Delegate
{
    private T[]? all;

    public readonly ReadOnlySpan<T> Current => all;

    /// <summary>Those that were destroyed make room, since views that come and go seldom take their leave.</summary>
    public void Add(T listener) => all = [.. Array.FindAll(all ?? [], Listeners.IsAlive), listener];

    public void Remove(T listener)
    {
        var at = Array.IndexOf(all ?? [], listener);

        if (at >= 0)
        {
            all = [.. all.AsSpan(0, at), .. all.AsSpan(at + 1)];
        }
    }

    public void Clear() => all = null;
}
