using System.Collections;

namespace vrk.core.util;

public static class BehaviorMutexExtensions
{
    /// <summary>
    /// Runs an operation while it holds a mutex of the scene, which it frees however it ends. While somebody else holds the
    /// mutex it does not run at all. A scene without mutexes lets it run.
    /// </summary>
    public static IEnumerator WithBehaviorMutex(
        this IEnumerator inner, string mutexName, float timeout = BehaviorMutexes.DefaultMutexTimeout)
    {
        BehaviorMutexes.Hold? hold = null;

        if (Finder.TryFind(out BehaviorMutexes? mutexes))
        {
            hold = mutexes.Take(mutexName, timeout);

            if (hold is null)
            {
                yield break;
            }
        }

        try
        {
            foreach (var step in inner)
            {
                yield return step;
            }
        }
        finally
        {
            hold?.Free();
        }
    }
}
