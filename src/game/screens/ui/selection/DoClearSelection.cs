using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>Lets scene events clear the selection of a list.</summary>
public class DoClearSelection : Component
{
    [Authored]
    private SubscriptionProvider provider = null!;

    public void ClearSelection() => provider.Data!.GetOne<SelectedData>().Selected = null;
}
