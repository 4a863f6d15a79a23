using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using vrk.core.pooling;

namespace vrk.core.services;

/// <summary>
/// Finds the first component of a type on the active objects tagged "FastFind", and remembers it until the next scene
/// load, or until it is destroyed or its object becomes inactive. Threads that share the main thread's work can ask as well.
/// </summary>
public static class FastFindOneCache
{
    private static readonly PerGame<Found> found = new(static () => new Found());

    public static bool Find<T>([NotNullWhen(true)] out T? result)
        where T : class
    {
        var known = found.Value;

        if (known.Cache.TryGetValue(typeof(T), out var component) && component.Exists() && component.Object.ActiveInHierarchy)
        {
            result = (T)(object)component;
            return true;
        }

        return longFind(known, out result);
    }

    public static T Find<T>()
        where T : class =>
        Find(out T? result) ? result : throw new InvalidOperationException($"{typeof(T).FullName} could not be found.");

    public static void Clear() => found.Value.Cache.Clear();

    public static void HandleOnLevelWasLoaded(Scene scene, LoadMode mode) => Clear();

    private static bool longFind<T>(Found known, [NotNullWhen(true)] out T? result)
        where T : class
    {
        using var tagged = PooledList<SceneObject>.Get();
        Engine.Current.Scenes.FindTagged(Finder.TAG, tagged);

        foreach (var candidate in tagged)
        {
            result = candidate.GetComponent<T>();

            if (result.Exists())
            {
                known.Cache[typeof(T)] = (Component)(object)result;
                return true;
            }
        }

        result = null;
        return false;
    }

    private sealed class Found : IDisposable
    {
        public readonly ConcurrentDictionary<Type, Component> Cache = new();
        private readonly Scenes scenes = Engine.Current.Scenes;

        public Found() => scenes.Loaded += HandleOnLevelWasLoaded;

        public void Dispose() => scenes.Loaded -= HandleOnLevelWasLoaded;
    }
}
