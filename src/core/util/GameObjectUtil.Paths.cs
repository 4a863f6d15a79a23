/*
 * Finds children of a transform by path and hands back the transform, its object or a component on
 * it. FindOrThrow checks the root as well as the result, and the component look-ups that throw
 * build on it. The silent ones call Find themselves and turn a miss into null. The logging ones
 * wrap one of the other two kinds, so a change to those reaches them too.
 */
namespace vrk.core.util;

/// <content>Paths are names of children below a root, "a/b". Inactive ones count too.</content>
public static partial class GameObjectUtil
{
    public static Transform FindOrThrow(this Transform? root, string path)
    {
        if (!root.Exists())
        {
            throw new InvalidOperationException("GetComponentByPathOrThrow called with invalid root transform!");
        }

        var found = root.Find(path);
        return found.Exists() ? found : throw new InvalidOperationException($"Could not find transform \"{path}\"");
    }

    public static SceneObject? GetGameObjectByPathOrSilence(this Transform root, string path) =>
        root.Find(path) is var found && found.Exists() ? found.Object : null;

    public static SceneObject? GetGameObjectByPath(this Transform root, string path) =>
        orLog(root.GetGameObjectByPathOrSilence(path), root, path);

    /// <summary>
    /// Builds on the silent look-up and not on FindOrThrow, so the root gets no check of its own
    /// here.
    /// </summary>
    public static SceneObject GetGameObjectByPathOrThrow(this Transform root, string path) =>
        root.GetGameObjectByPathOrSilence(path) is var found && found.Exists()
            ? found
            : throw new InvalidOperationException($"Child transform \"{path}\" does not contain {nameof(SceneObject)}.");

    /// <summary>
    /// Null means either that the path leads nowhere or that the child lacks the component; the
    /// caller cannot tell which.
    /// </summary>
    public static T? GetComponentByPathOrSilence<T>(this Transform root, string path)
        where T : class => root.Find(path) is var found && found.Exists() ? found.GetComponent<T>() : null;

    public static T? GetComponentByPath<T>(this Transform root, string path)
        where T : class => orLog(root.GetComponentByPathOrSilence<T>(path), root, path);

    public static T GetComponentByPathOrThrow<T>(this Transform? root, string path)
        where T : class => root.FindOrThrow(path).GetComponentOrThrow<T>();

    public static T? GetMonoInterfaceByPathOrSilence<T>(this Transform transform, string path)
        where T : class => transform.GetComponentByPathOrSilence<T>(path);

    public static T GetMonoInterfaceByPathOrThrow<T>(this Transform? transform, string path)
        where T : class => transform.FindOrThrow(path).GetMonoInterfaceOrThrow<T>();

    /// <summary>
    /// Catches every exception of the throwing variant, so a missing root, child or interface each
    /// leaves its own message in the log and gives null.
    /// </summary>
    public static T? GetMonoInterfaceByPath<T>(this Transform? transform, string path)
        where T : class
    {
        try
        {
            return transform.GetMonoInterfaceByPathOrThrow<T>(path);
        }
        catch (Exception failure)
        {
            Log.Error(failure.Message, transform);
            return null;
        }
    }

    private static T? orLog<T>(T? found, Transform root, string path)
        where T : class
    {
        // Exists is also false for a destroyed object, which a plain null check would let pass
        // without a log entry.
        if (!found.Exists())
        {
            Log.Error($"Cannot find {path} on {root.Name}.", root);
        }

        return found;
    }
}
