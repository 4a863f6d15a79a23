using System.Diagnostics.CodeAnalysis;
using vrk.core.pooling;

namespace vrk.core.services;

/// <summary>
/// The way to every service of the scene: <c>Finder.FindOrThrow&lt;CommandExecutor&gt;()</c>. Ask by class or interface
/// whenever you need one, and keep no reference across scenes. A service is found while its object is tagged
/// <see cref="TAG"/> and active, even if the component itself is disabled.
/// </summary>
public static class Finder
{
    public const string TAG = "FastFind";

    public static bool TryFind<T>([NotNullWhen(true)] out T? found)
        where T : class => FastFindOneCache.Find(out found);

    public static T? TryFind<T>()
        where T : class => FastFindOneCache.Find(out T? found) ? found : null;

    public static void FindOrThrow<T>(out T found)
        where T : class => found = FindOrThrow<T>();

    public static T FindOrThrow<T>()
        where T : class =>
        FastFindOneCache.Find(out T? found) ? found : throw new MissingServiceException(typeof(T).Name);

    /// <summary>The same as <see cref="TryFind{T}(out T)"/>.</summary>
    public static bool Find<T>([NotNullWhen(true)] out T? found)
        where T : class => TryFind(out found);

    /// <summary>The same as <see cref="FindOrThrow{T}()"/>.</summary>
    public static T Find<T>()
        where T : class => FindOrThrow<T>();

    /// <summary>All services of a type, in the order of the scene. They are looked for anew each time.</summary>
    public static List<T> FindAll<T>()
        where T : class
    {
        var all = new List<T>();
        FindAll(all);
        return all;
    }

    /// <summary>The same, added to a list.</summary>
    public static void FindAll<T>(List<T> found)
        where T : class
    {
        using var tagged = PooledList<SceneObject>.Get();
        Engine.Current.Scenes.FindTagged(TAG, tagged);

        foreach (var services in tagged)
        {
            services.GetComponents(found);
        }
    }

    /// <summary>Lets go of all services, so that none is kept from being collected.</summary>
    public static void ClearCache() => FastFindOneCache.Clear();
}
