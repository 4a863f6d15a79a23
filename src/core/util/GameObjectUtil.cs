using System.Diagnostics.CodeAnalysis;

namespace vrk.core.util;

/// <summary>
/// Looks things up in the scene, and makes, moves and destroys them. The names tell what happens when nothing is found:
/// <c>OrThrow</c> fails, <c>OrSilence</c> returns null, a look-up by path without either also logs an error, and
/// <c>Forced</c> adds the component. <c>MonoInterface</c> stands for an interface that components implement.
/// </summary>
public static partial class GameObjectUtil
{
    /// <summary>False for null and for what was destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] object? obj) => EngineObjectExtensions.Exists(obj);

    /// <summary>The object is gone when the frame ends.</summary>
    public static void Destroy(EngineObject? obj) => Destruction.Destroy(obj);

    /// <summary>Destroys the children, the last one first.</summary>
    public static void DestroyAllChildren(this Transform parentTransform, ICollection<Transform>? exceptions = null)
    {
        for (var i = parentTransform.ChildCount - 1; i >= 0; i--)
        {
            var child = parentTransform.GetChild(i);

            if (exceptions?.Contains(child) != true)
            {
                Destroy(child.Object);
            }
        }
    }

    /// <summary>Moves the object, with all below it, to a layer.</summary>
    public static void SetLayerRecursively(this SceneObject sceneObject, int layer)
    {
        sceneObject.Layer = layer;

        foreach (var child in sceneObject.Transform.Children)
        {
            child.Object.SetLayerRecursively(layer);
        }
    }

    /// <inheritdoc cref="SetLayerRecursively(SceneObject,int)"/>
    public static void SetLayerRecursively(this Transform transform, int layer) => transform.Object.SetLayerRecursively(layer);

    /// <summary>The first active component of the type in all scenes; null if there is none.</summary>
    public static T? Find<T>()
        where T : class
    {
        foreach (var root in Engine.Current.Scenes.AllRoots())
        {
            if (root.GetComponentInChildren<T>() is var found && found.Exists())
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The names from the root down, each behind a full stop.</summary>
    public static string ToPath(this Transform? t) => t.Exists() ? $"{t.Parent.ToPath()}.{t.Name}" : "";

    /// <summary>The names from the root down, for people who read logs.</summary>
    public static string TransformHierarchy(this Transform? transform) =>
        transform.Exists() ? $"{transform.Parent.TransformHierarchy()}->{transform.Name}" : "Scene Root";
}
