using System.Diagnostics.CodeAnalysis;
using vrk.core.ui.space;

namespace vrk.core.util;

/// <content>Copies run their created and enabled hooks inside these calls, and start later.</content>
public static partial class GameObjectUtil
{
    /// <summary>Copies something to the roots of the scene, at the same place in the world. A missing original gives null.</summary>
    [return: NotNullIfNotNull(nameof(prototype))]
    public static T? Instantiate<T>(T? prototype)
        where T : class => prototype.Exists() ? prototype.Copy(keepWorldPose: true) : null;

    /// <summary>Copies something into the middle of a parent, and to the same size if both are rectangles.</summary>
    public static T? Instantiate<T>(T? prototype, Transform parent)
        where T : class => InstantiateAndZero(prototype, parent, autoMatchRectSizeDeltas: true);

    /// <summary>Copies something to the origin of a parent. A missing original gives null.</summary>
    public static T? InstantiateAndZero<T>(T? prototype, Transform parent, bool autoMatchRectSizeDeltas)
        where T : class
    {
        if (!prototype.Exists())
        {
            return null;
        }

        var clone = prototype.Copy(parent);
        zero(TransformOf(clone), parent, autoMatchRectSizeDeltas);
        return clone;
    }

    /// <summary>Copies the template of a view and gives it its data.</summary>
    public static SubscriptionProvider InstantiateWithDataComposition(
        SubscriptionProvider template, Transform parent, DataComposition data, bool autoMatchRectSizeDeltas)
    {
        require(template, nameof(template));
        require(parent, nameof(parent));
        require(data, nameof(data));
        var clone = InstantiateAndZero(template, parent, autoMatchRectSizeDeltas)!;
        clone.Data = data;
        return clone;
    }

    /// <summary>Copies the template of that name to the roots of the scene.</summary>
    /// <returns>Null, and an error in the log, if there is none.</returns>
    public static SceneObject? InstantiateResource(string path)
    {
        var template = Engine.Current.Resources.Load<SceneObject>(path);

        if (!template.Exists())
        {
            Log.Error($"Resource does not exist: {path}");
            return null;
        }

        return template.Copy();
    }

    public static SceneObject InstantiateResourceOrThrow(string path) =>
        InstantiateResource(path) is var copy && copy.Exists()
            ? copy
            : throw new InvalidOperationException($"Resource does not exist: {path}");

    /// <summary>Copies the template of that name, which must have the component, to a place in the world.</summary>
    public static T InstantiateResourceAs<T>(string resourceName, Vector3 pos = default, Quaternion? rot = null)
        where T : class
    {
        var template = Engine.Current.Resources.Load<SceneObject>(resourceName);

        if (!template.Exists())
        {
            throw new InvalidOperationException($"Unable to load referenced resource '{resourceName}'");
        }

        var clone = template.Copy();
        clone.Transform.Position = pos;
        clone.Transform.Rotation = rot ?? Quaternion.Identity;

        try
        {
            return clone.Transform.GetComponentOrThrow<T>();
        }
        catch (InvalidOperationException failure)
        {
            clone.DestroyNow();
            throw new InvalidOperationException(
                $"Resource '{resourceName}' does not have attached {nameof(Component)} '{typeof(T)}'!", failure);
        }
    }

    /// <summary>
    /// The component on the object at a path, "/a/b" from the roots of the scene. What is missing on the way is made.
    /// </summary>
    public static T FindOrCreateComponentObject<T>(string objectPath)
        where T : Component, new()
    {
        if (findActive(objectPath) is var known && known.Exists())
        {
            return known.GetComponentForced<T>();
        }

        Transform? current = null;

        foreach (var name in (objectPath.StartsWith('/') ? objectPath[1..] : objectPath).Split('/'))
        {
            var next = current.Exists() ? current.Find(name) : findRoot(name);
            next = next.Exists() ? next : new SceneObject(name).Transform;

            if (current.Exists())
            {
                next.SetParent(current);
            }

            current = next;
        }

        return current!.Object.AddComponent<T>();
    }

    public static void ToIdentityTransform(this Transform transform) => LocalTransform.IdentityTransform.ApplyToTransform(transform);

    /// <summary>Moves an object to the origin of a parent, or of the scene. Its rotation relative to the parent stays.</summary>
    public static void ParentToAndZeroPosition(this Transform transform, Transform? newParent)
    {
        transform.SetParent(newParent, keepWorldPose: false);
        transform.LocalScale = Vector3.One;
        transform.LocalPosition = Vector3.Zero;
    }

    /// <inheritdoc cref="ParentToAndZeroPosition(Transform,Transform)"/>
    public static void ParentToAndZeroPosition(this SceneObject sceneObject, Transform? newParent) =>
        sceneObject.Transform.ParentToAndZeroPosition(newParent);

    /// <summary>Moves an object to the origin of a parent, and gives it the same size if asked and both are rectangles.</summary>
    public static void ParentToAndZero(this Component component, Transform? newParent, bool autoMatchRectSizeDeltas)
    {
        component.Transform.SetParent(newParent, keepWorldPose: false);
        zero(component.Transform, newParent, autoMatchRectSizeDeltas);
    }

    /// <inheritdoc cref="ParentToAndZero(Component,Transform,bool)"/>
    public static void ParentToAndZero(this SceneObject sceneObject, Transform? newParent, bool autoMatchRectSizeDeltas) =>
        sceneObject.Transform.ParentToAndZero(newParent, autoMatchRectSizeDeltas);

    /// <summary>Where an object lies, or the one that a component belongs to.</summary>
    internal static Transform TransformOf(object copy) => copy is SceneObject made ? made.Transform : ((Component)copy).Transform;

    private static void zero(Transform transform, Transform? parent, bool matchesSize)
    {
        transform.ToIdentityTransform();

        if (matchesSize && transform is RectTransform rect && parent is RectTransform outer)
        {
            rect.SizeDelta = outer.SizeDelta;
        }
    }

    private static void require([NotNull] object? argument, string name)
    {
        if (!argument.Exists())
        {
            throw new ArgumentNullException(name);
        }
    }

    /// <summary>The active object at a path, which may begin anywhere in the scene unless it begins with "/".</summary>
    private static SceneObject? findActive(string path)
    {
        foreach (var root in Engine.Current.Scenes.AllRoots())
        {
            var found = path.StartsWith('/') ? at(root.Transform, path[1..]) : findBelow(root.Transform, path);

            if (found.Exists())
            {
                return found;
            }
        }

        return null;
    }

    private static SceneObject? findBelow(Transform node, string path)
    {
        var found = at(node, path);

        for (var i = 0; i < node.ChildCount && !found.Exists(); i++)
        {
            found = findBelow(node.GetChild(i), path);
        }

        return found;
    }

    /// <summary>The active object at a path that begins with the name of the node itself.</summary>
    private static SceneObject? at(Transform node, string path)
    {
        var end = path.IndexOf('/');
        var name = end < 0 ? path : path[..end];
        var found = node.Name != name ? null : end < 0 ? node : node.Find(path[(end + 1)..]);
        return found.Exists() && found.Object.ActiveInHierarchy ? found.Object : null;
    }

    private static Transform? findRoot(string name)
    {
        foreach (var root in Engine.Current.Scenes.AllRoots())
        {
            if (root.Name == name && root.ActiveInHierarchy)
            {
                return root.Transform;
            }
        }

        return null;
    }
}
