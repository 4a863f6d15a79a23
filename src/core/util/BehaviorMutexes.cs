namespace vrk.core.util;

/// <summary>
/// Mutexes by name, with which parts of a scene keep each other from running at the same time. Whoever knows the name can
/// unlock one. A service of the scene.
/// </summary>
public class BehaviorMutexes : Component
{
    public const float DefaultMutexTimeout = float.PositiveInfinity;

    private readonly Dictionary<string, MutexState> mutexStates = [];

    public static BehaviorMutexes Find() => Finder.FindOrThrow<BehaviorMutexes>();

    /// <param name="mutexName">The exact name.</param>
    /// <param name="timeout">After how many seconds of game time it unlocks by itself; 0 or less for never.</param>
    /// <returns>Whether it was free.</returns>
    public bool Lock(string mutexName, float timeout = DefaultMutexTimeout) => Take(mutexName, timeout) is not null;

    /// <returns>Whether there is a mutex of that name.</returns>
    public bool Unlock(string mutexName)
    {
        if (!mutexStates.TryGetValue(mutexName, out var state))
        {
            Log.Error($"Trying to unlock a mutex that does not exist: {mutexName}.", this);
            return false;
        }

        if (!state.Locked)
        {
            Log.Warning($"Unlocking a mutex that is already unlocked: {mutexName}.", this);
        }

        state.Locked = false;
        return true;
    }

    /// <summary>Locks a mutex for somebody who will free this very lock, and not what others have locked meanwhile.</summary>
    /// <returns>Null if it is locked already.</returns>
    internal Hold? Take(string mutexName, float timeout)
    {
        if (!mutexStates.TryGetValue(mutexName, out var state))
        {
            mutexStates[mutexName] = state = new MutexState();
        }

        if (state.Locked)
        {
            return null;
        }

        state.Locked = true;
        state.RemainingTime = timeout;
        return new Hold(state, ++state.Locks);
    }

    protected override void OnFrame()
    {
        foreach (var (name, state) in mutexStates)
        {
            if (!state.Locked || !float.IsFinite(state.RemainingTime) || state.RemainingTime <= 0)
            {
                continue;
            }

            state.RemainingTime -= Time.Delta;

            if (state.RemainingTime <= 0)
            {
                Log.Warning($"Automatically unlocking behavior mutex {name} due to timeout.", this);
                state.Locked = false;
            }
        }
    }

    /// <summary>One lock of a mutex.</summary>
    internal readonly record struct Hold(MutexState State, int Number)
    {
        /// <summary>Unlocks the mutex, unless this lock has ended before.</summary>
        public void Free()
        {
            if (State.Locks == Number)
            {
                State.Locked = false;
            }
        }
    }

    internal sealed class MutexState
    {
        public bool Locked;

        /// <summary>In seconds.</summary>
        public float RemainingTime;

        /// <summary>How often it was locked so far.</summary>
        public int Locks;
    }
}
