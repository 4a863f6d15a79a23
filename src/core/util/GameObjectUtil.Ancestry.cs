using System.Diagnostics.CodeAnalysis;
using vrk.core.input.presses;
using vrk.core.pooling;
using vrk.core.ui.space;

namespace vrk.core.util;

/// <content>
/// The ancestry of an object begins with itself. The visual ancestry leads from what a camera sees on to the view that
/// shows the camera's picture.
/// </content>
public static partial class GameObjectUtil
{
    public static T? GetComponentOnAncestor<T>(this Transform? transform)
        where T : class => transform.Exists() ? transform.Object.GetComponentInParents<T>() : null;

    public static T GetComponentOnAncestorOrThrow<T>(this Transform? transform)
        where T : class =>
        transform.GetComponentOnAncestor<T>() ?? throw new InvalidOperationException($"{typeof(T).FullName} not found.");

    public static T GetComponentOnAncestorOrThrow<T>(this Component? component, out T result)
        where T : class => result = (component.Exists() ? component.Transform : null).GetComponentOnAncestorOrThrow<T>();

    public static T? GetMonoInterfaceOnAncestor<T>(this Transform? transform)
        where T : class => transform.GetComponentOnAncestor<T>();

    public static T GetMonoInterfaceOnAncestorOrThrow<T>(this Transform? transform)
        where T : class => transform.GetComponentOnAncestorOrThrow<T>();

    /// <summary>The same as <see cref="GetMonoInterfaceOnAncestor{T}"/>: the object itself comes first.</summary>
    public static T? GetMonoInterfaceOnParent<T>(this Transform? transform)
        where T : class => transform.GetComponentOnAncestor<T>();

    /// <summary>The first match in a list of transforms, of which some may be gone.</summary>
    public static T? GetComponentInVisualAncestry<T>(this IReadOnlyList<Transform?> hierarchy)
        where T : class
    {
        for (var i = 0; i < hierarchy.Count; i++)
        {
            var node = hierarchy[i];

            if (node.Exists() && node.GetComponent<T>() is var found && found.Exists())
            {
                return found;
            }
        }

        return null;
    }

    public static T? GetComponentInVisualAncestry<T>(this Transform transform)
        where T : class
    {
        using var hierarchy = PooledList<Transform>.Get();
        RayUtil.GetVisualHierarchy(transform, hierarchy);
        return hierarchy.GetComponentInVisualAncestry<T>();
    }

    /// <inheritdoc cref="GetComponentInVisualAncestry{T}(IReadOnlyList{Transform})"/>
    public static T? GetInterfaceInVisualAncestry<T>(this IReadOnlyList<Transform?> hierarchy)
        where T : class => hierarchy.GetComponentInVisualAncestry<T>();

    /// <summary>The nearest match to what lies under a pointer.</summary>
    public static T? GetComponentFromSample<T>(this InputSample sample)
        where T : class => sample.Hit is { } hit ? hit.Transforms.GetComponentInVisualAncestry<T>() : null;

    /// <inheritdoc cref="GetComponentFromSample{T}"/>
    public static T? GetInterfaceFromSample<T>(this InputSample sample)
        where T : class => sample.GetComponentFromSample<T>();

    /// <summary>The nearest match to what lies under the mouse.</summary>
    public static T? GetComponentOnMouseover<T>()
        where T : class => MouseManager.VisualHierarchy.GetComponentInVisualAncestry<T>();

    /// <summary>Whether the object is the other one or lies anywhere below it.</summary>
    public static bool HasAncestor([NotNullWhen(true)] this Transform? transform, [NotNullWhen(true)] Transform? ancestor) =>
        transform.Exists() && ancestor.Exists() && transform.IsWithin(ancestor);

    /// <summary>Whether the object is the other one or is seen in it.</summary>
    public static bool IsVisualChildOf(this Transform? child, Transform? parent)
    {
        if (!child.Exists() || !parent.Exists())
        {
            return false;
        }

        using var hierarchy = PooledList<Transform>.Get();
        RayUtil.GetVisualHierarchy(child, hierarchy);
        return hierarchy.Contains(parent);
    }

    public static bool IsVisualParentOf(this Transform? parent, Transform? child) => child.IsVisualChildOf(parent);
}
