/*
 * Writes four authored values to the copy's RectTransform in configureInstance; a copy without one
 * is left as it is. With createInAwake set, Instantiate is called on creation, otherwise it waits
 * for a caller.
 */
namespace vrk.core.binding.instantiation;

/// <summary>Fits its copy into its own rectangle, over all of it by default.</summary>
public class RectTransformInstantiator : TriggeredInstantiator
{
    [Authored]
    private bool createInAwake;

    [Authored]
    private Vector2 anchorMax = Vector2.One;

    [Authored]
    private Vector2 anchorMin = Vector2.Zero;

    [Authored]
    private Vector2 offsetMax = Vector2.Zero;

    [Authored]
    private Vector2 offsetMin = Vector2.Zero;

    protected override void OnCreated()
    {
        if (createInAwake)
        {
            Instantiate();
        }
    }

    protected override void configureInstance(SceneObject? created)
    {
        if (created.Exists() && created.Transform is RectTransform rect)
        {
            rect.AnchorMax = anchorMax;
            rect.AnchorMin = anchorMin;
            // Offsets count from the anchors, which is why the anchors are set first.
            rect.OffsetMax = offsetMax;
            rect.OffsetMin = offsetMin;
        }
    }
}
