/*
 * Finds components on an object, below it or in all scenes, by class or by interface. The variants
 * differ in what happens when nothing matches: those named OrThrow throw, those named Forced add
 * the component, and the others return null or leave the list as it was. Overloads for a component
 * mostly pass on to its object, and those with an out parameter to the ones that return the
 * result. The searches below a root either start at the root itself or run through its children
 * one by one to leave it out.
 */
using vrk.core.pooling;

namespace vrk.core.util;

/// <content>Of several matches on one object the first counts, in component order.</content>
public static partial class GameObjectUtil
{
    public static T GetComponentOrThrow<T>(this SceneObject sceneObject)
        where T : class => sceneObject.GetComponent<T>() ?? throw missing<T>($"{nameof(SceneObject)} does not contain component");

    public static T GetComponentOrThrow<T>(this Component component)
        where T : class => component.Object.GetComponentOrThrow<T>();

    public static T GetComponentOrThrow<T>(this Transform transform)
        where T : class => transform.GetComponent<T>() ?? throw missing<T>("Transform does not contain component");

    /// <summary>
    /// With the out parameter the compiler infers T from the variable that receives the result, so
    /// callers need not write it.
    /// </summary>
    public static void GetComponentOrThrow<T>(this SceneObject sceneObject, out T found)
        where T : class => found = sceneObject.GetComponentOrThrow<T>();

    public static void GetComponentOrThrow<T>(this Component component, out T found)
        where T : class => found = component.GetComponentOrThrow<T>();

    /// <summary>Looks on the object and its active descendants, depth first.</summary>
    public static T GetComponentInChildrenOrThrow<T>(this SceneObject sceneObject)
        where T : class =>
        sceneObject.GetComponentInChildren<T>()
            ?? throw missing<T>($"{nameof(SceneObject)} and children do not contain component");

    public static T? GetComponentWithLogging<T>(this SceneObject sceneObject)
        where T : class
    {
        var found = sceneObject.GetComponent<T>();

        // Only logs; the result is returned regardless, so the caller still has to handle a
        // missing component.
        if (!found.Exists())
        {
            Log.Error($"Unable to get {typeof(T).FullName} from {sceneObject.Name}", sceneObject);
        }

        return found;
    }

    /// <summary>
    /// Calling this again gives the component found or added before, as long as it still exists,
    /// instead of adding a second one.
    /// </summary>
    public static T GetComponentForced<T>(this SceneObject sceneObject)
        where T : Component, new() =>
        sceneObject.GetComponent<T>() is var found && found.Exists() ? found : sceneObject.AddComponent<T>();

    public static T GetComponentForced<T>(this Component component)
        where T : Component, new() => component.Object.GetComponentForced<T>();

    public static void GetComponentForced<T>(this SceneObject sceneObject, out T found)
        where T : Component, new() => found = sceneObject.GetComponentForced<T>();

    public static Component GetComponentForced(this Component component, Type type)
    {
        // The list is borrowed from the pool and disposed on both ways out, so it must not be kept
        // after the method ends.
        using var all = PooledList<Component>.Get();
        component.Object.GetComponents(all);

        foreach (var candidate in all)
        {
            // Also accepts subclasses and implementers of the type, so the component returned may
            // be of a more derived type than the one asked for.
            if (type.IsInstanceOfType(candidate))
            {
                return candidate;
            }
        }

        return component.Object.AddComponent(type);
    }

    /// <summary>
    /// T is only bound to be a reference type, not a Component, which is what lets callers ask for
    /// an interface.
    /// </summary>
    public static T? GetMonoInterface<T>(this Component component)
        where T : class => component.GetComponent<T>();

    public static T? GetMonoInterface<T>(this SceneObject sceneObject)
        where T : class => sceneObject.GetComponent<T>();

    public static T? GetMonoInterfaceOrSilence<T>(this Transform transform)
        where T : class => transform.GetComponent<T>();

    public static T GetMonoInterfaceOrThrow<T>(this SceneObject sceneObject)
        where T : class =>
        sceneObject.GetComponent<T>() ?? throw missing<T>("Transform does not contain component implementing interface");

    public static T GetMonoInterfaceOrThrow<T>(this Component component)
        where T : class => component.Object.GetMonoInterfaceOrThrow<T>();

    public static void GetMonoInterfaceOrThrow<T>(this Component component, out T found)
        where T : class => found = component.GetMonoInterfaceOrThrow<T>();

    /// <summary>Adds all matches on the object to the results.</summary>
    public static void GetMonoInterfaces<T>(this Component root, List<T> results)
        where T : class => root.Object.GetComponents(results);

    public static List<T> GetMonoInterfaces<T>(this Component root)
        where T : class
    {
        var results = new List<T>();
        root.GetMonoInterfaces(results);
        return results;
    }

    /// <summary>The first match on the root and its active descendants, depth first.</summary>
    public static T? GetMonoInterfaceInChildren<T>(this Transform root, bool includeSelf = true)
        where T : class
    {
        if (includeSelf)
        {
            return root.Object.GetComponentInChildren<T>();
        }

        // Starting at the children leaves out matches on the root itself. The order stays depth
        // first: a match on a grandchild below the first child comes before one on the second
        // child.
        foreach (var child in root.Children)
        {
            if (child.Object.GetComponentInChildren<T>() is var found && found.Exists())
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>Adds all matches on the root and its descendants to the results, depth first.</summary>
    public static void GetMonoInterfacesInChildren<T>(this Transform root, bool includeSelf, bool includeInactive, List<T> results)
        where T : class
    {
        // The search from the root already covers the children; without the return their matches
        // would be added twice.
        if (includeSelf)
        {
            root.Object.GetComponentsInChildren(results, includeInactive);
            return;
        }

        // Each child's matches join those already in the list, so the caller's earlier entries
        // stay in front. A root without children adds nothing.
        foreach (var child in root.Children)
        {
            child.Object.GetComponentsInChildren(results, includeInactive);
        }
    }

    /// <summary>All matches on the root and its active descendants, depth first.</summary>
    public static List<T> GetMonoInterfacesInChildren<T>(this Transform root)
        where T : class
    {
        var results = new List<T>();
        root.GetMonoInterfacesInChildren(includeSelf: true, includeInactive: false, results);
        return results;
    }

    /// <summary>All matches on active objects of all scenes.</summary>
    public static List<T> GetMonoInterfacesInScene<T>()
        where T : class
    {
        var results = new List<T>();

        // One list gathers the matches of every root, so they come grouped by root, in the order
        // in which the roots are given.
        foreach (var root in Engine.Current.Scenes.AllRoots())
        {
            root.GetComponentsInChildren(results);
        }

        return results;
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write it after "?? throw"
    /// within an expression. The full type name is added at the end of the message.
    /// </summary>
    private static InvalidOperationException missing<T>(string problem) => new($"{problem} {typeof(T).FullName}");
}
