namespace vrk.engine;

/// <summary>
/// A static that belongs to the running game: made when it is first asked for, forgotten when the game ends or is
/// restarted. Use it in place of a plain static for whatever holds scene objects or the game's state.
/// </summary>
public sealed class PerGame<T>(Func<T> make)
    where T : class
{
    private readonly int slot = PerGameValues.NewSlot();

    public T Value => Engine.Current.Values.Get(slot, make);
}

internal sealed class PerGameValues
{
    private static int slots;

    private object?[] values = [];

    public static int NewSlot() => Interlocked.Increment(ref slots) - 1;

    public T Get<T>(int slot, Func<T> make)
        where T : class
    {
        if (slot < values.Length && values[slot] is { } known)
        {
            return (T)known;
        }

        var value = make();

        if (slot >= values.Length)
        {
            Array.Resize(ref values, Volatile.Read(ref slots));
        }

        values[slot] = value;
        return value;
    }

    /// <summary>Forgets all values, and disposes those that can be.</summary>
    public void Clear()
    {
        var old = values;
        values = [];

        foreach (var value in old)
        {
            (value as IDisposable)?.Dispose();
        }
    }
}
