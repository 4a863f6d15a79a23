/*
 * Scene events call RequestLock and RequestUnlock, which look up the scene's BehaviorMutexes on
 * each call and hand it the authored name, so a refused lock shows only in OnLockSuccess staying
 * silent.
 */
namespace vrk.core.util;

/// <summary>Lets scene events lock and unlock a mutex of the scene.</summary>
public class VantrelMutex : Component
{
    [Authored("mutexName")]
    private string _mutexName = "";

    /// <inheritdoc cref="BehaviorMutexes.Lock"/>
    [Authored]
    public float Duration = BehaviorMutexes.DefaultMutexTimeout;

    [Authored]
    public SceneEvent OnLockSuccess { get; } = new();

    public void RequestLock()
    {
        var mutexes = find();

        // When the search failed, find has already logged the warning, and the request ends here
        // without an event.
        if (mutexes.Exists() && mutexes.Lock(_mutexName, Duration))
        {
            OnLockSuccess.Invoke();
        }
    }

    public void RequestUnlock()
    {
        var mutexes = find();

        if (mutexes.Exists())
        {
            mutexes.Unlock(_mutexName);
        }
    }

    private BehaviorMutexes? find()
    {
        if (!Finder.TryFind(out BehaviorMutexes? mutexes))
        {
            Log.Warning("No BehaviorMutexes component exists in the scene.", this);
        }

        return mutexes;
    }
}
