using System.Runtime.CompilerServices;

namespace vrk.engine;

/// <summary>
/// A static that belongs to the running game: made when it is first asked for, forgotten when the game ends or is
/// restarted. Use it in place of a plain static for whatever holds scene objects or the game's state. Any thread that
/// works for the game can ask for it.
/// </summary>
/// <param name="make">Makes the value.</param>
/// <param name="outlivesRestart">
/// Keeps it when the game is restarted: for what is told across restarts, and for registries of components, of which persistent ones go on.
/// </param>
public sealed class PerGame<T>(Func<T> make, bool outlivesRestart = false)
    where T : class
{
    private readonly int slot = PerGameValues.NewSlot();

    public T Value => (outlivesRestart ? Engine.Current.LastingValues : Engine.Current.Values).Get(slot, make);
}

internal sealed class PerGameValues
{
    private static int slots;

    /// <summary>Held while a value is made: other threads that work for the game may ask for the same one.</summary>
    private readonly Lock making = new();

    private volatile object?[] values = [];

    public static int NewSlot() => Interlocked.Increment(ref slots) - 1;

    public T Get<T>(int slot, Func<T> make)
        where T : class
    {
        var known = values;
        return slot < known.Length && known[slot] is { } value ? Unsafe.As<T>(value) : add(slot, make);
    }

    /// <summary>Forgets all values, and disposes those that can be.</summary>
    public void Clear()
    {
        object?[] old;

        lock (making)
        {
            old = values;
            values = [];
        }

        foreach (var value in old)
        {
            try
            {
                (value as IDisposable)?.Dispose();
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }

    private T add<T>(int slot, Func<T> make)
        where T : class
    {
        lock (making)
        {
            if (slot < values.Length && values[slot] is { } known)
            {
                return (T)known;
            }

            // It may ask for others itself, so there is room for it only now.
            var value = make();

            if (slot >= values.Length)
            {
                var larger = new object?[Volatile.Read(ref slots)];
                values.CopyTo(larger, 0);
                values = larger;
            }

            values[slot] = value;
            return value;
        }
    }
}
