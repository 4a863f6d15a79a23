using vrk.core.binding.instantiation;

namespace vrk.core.platform;

/// <summary>The template that one kind of device has. Without one nothing is made there.</summary>
public class PlatformDependentPrefab : ForPlatform
{
    [Authored]
    private SceneObject? prefab;

    /// <summary>Whether the copy goes to its parent's origin, wherever the template has its place.</summary>
    [Authored]
    private bool zeroOutTransform;

    /// <summary>The copy's place among its siblings; -1 for the last.</summary>
    [Authored]
    private int siblingIndex = -1;

    public SceneObject? Instantiate(Transform parent)
    {
        if (!prefab.Exists())
        {
            return null;
        }

        var copy = InstantiateUtil.Instantiate(prefab, parent, zeroOutTransform);

        if (siblingIndex >= 0)
        {
            copy.Transform.SiblingIndex = siblingIndex;
        }

        configure(copy);
        return copy;
    }

    protected virtual void configure(SceneObject created)
    {
    }
}

/// <inheritdoc/>
/// <remarks>On a canvas the copy fills its parent unless told otherwise.</remarks>
public sealed class PlatformDependentRectTransformPrefab : PlatformDependentPrefab
{
    [Authored]
    private Vector2 anchorMax = Vector2.One;

    [Authored]
    private Vector2 anchorMin;

    [Authored]
    private Vector2 offsetMax;

    [Authored]
    private Vector2 offsetMin;

    protected override void configure(SceneObject created)
    {
        var rect = (RectTransform)created.Transform;
        (rect.AnchorMax, rect.AnchorMin) = (anchorMax, anchorMin);
        (rect.OffsetMax, rect.OffsetMin) = (offsetMax, offsetMin);
    }
}
