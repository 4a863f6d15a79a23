using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>Has a copy of a template that shows what is selected, a new one for each selection.</summary>
public class InstantiateSelected : VersionedSubscriber<SelectedData>
{
    [Authored]
    private SubscriptionProvider prefab = null!;

    private SubscriptionProvider? instance;

    protected override void dirtyUpdate()
    {
        if (instance.Exists())
        {
            instance.Object.Destroy();
        }

        instance = Model!.Selected is { } selected
            ? GameObjectUtil.InstantiateWithDataComposition(prefab, Transform, selected, autoMatchRectSizeDeltas: false)
            : null;
    }
}
