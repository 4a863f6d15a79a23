using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>Shows what is selected elsewhere in the scene.</summary>
public class SelectedProvider : VersionedSubscriber<SelectedData>
{
    [Authored]
    private SubscriptionProvider forwardedProvider = null!;

    protected override void dirtyUpdate() => forwardedProvider.Data = Model!.Selected;
}
