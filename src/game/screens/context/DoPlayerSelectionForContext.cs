using vrk.core.data;

namespace vantrel.context;

/// <summary>Hands what the player has selected in a list to whoever opened the screen.</summary>
public sealed class DoPlayerSelectionForContext : Component
{
    [Authored]
    private string contextName = "";

    /// <summary>That of the list.</summary>
    [Authored]
    private SubscriptionProvider subscriptionProvider = null!;

    public void DoPlayerSelection()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<PlayerDataSelection>(contextName) is { } choice
            && subscriptionProvider.Data?.TryGetOne<SelectedData>() is { } selection)
        {
            choice.SelectedData = selection.Selected;
        }
    }
}
