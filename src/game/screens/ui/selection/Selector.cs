using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>Lets the player select a row of a list.</summary>
public class Selector : Subscriber
{
    /// <summary>Whether a row selects itself when its data comes and nothing is selected.</summary>
    [Authored]
    private bool selectIfNoneSelected;

    private SubscriptionProvider? parentProvider;

    private SelectedData? selection => parentProvider.Exists() ? parentProvider.Data?.TryGetOne<SelectedData>() : null;

    /// <summary>For a click on the row.</summary>
    public void Select() => selection?.Selected = Data;

    protected override void start()
    {
        parentProvider = SubscriptionProvider.GetParentProvider(this);
    }

    protected override void dataChanged()
    {
        if (selectIfNoneSelected && selection is { Selected: null })
        {
            Select();
        }
    }
}
