using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>Shows an object in the selected row of a list, or in all others.</summary>
public class SelectedObject : Subscriber
{
    [Authored]
    public SceneObject SelectedGameObject = null!;

    [Authored]
    public bool EnabledWithSelection = true;

    private SubscriptionProvider parentProvider = null!;

    protected override void start()
    {
        parentProvider = SubscriptionProvider.GetParentProvider(this);
    }

    protected override void update()
    {
        if (parentProvider.Data is { } list)
        {
            SelectedGameObject.SetActive((list.GetOne<SelectedData>().Selected == Data) == EnabledWithSelection);
        }
    }
}
