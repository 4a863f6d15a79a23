using vantrel.context;
using vantrel.decks.select;
using vrk.core.archetypes;
using vrk.core.data;

namespace vantrel.looks.choices;

/// <summary>Hands the totem that the player has chosen to whoever opened the screen.</summary>
public sealed class DoTotemSelectionForContext : Component
{
    [Authored]
    private string contextName = SelectFreeTotem.ContextName;

    /// <summary>That of the list; for a preview, that of the totem.</summary>
    [Authored]
    private SubscriptionProvider subscriptionProvider = null!;

    public void SetSelection()
    {
        if (subscriptionProvider.Data?.TryGetOne<SelectedData>()?.Selected?.TryGetOne<ArchetypeComponent>() is { } totem)
        {
            ContextObjectUtil.GetContextObjectByComponent<SelectedTotem>(contextName)?.Totem = totem.ArchetypeID;
        }
    }

    /// <summary>Works where nobody has opened the screen to choose.</summary>
    public void SetSelectionPreview()
    {
        if (subscriptionProvider.Data?.TryGetOne<ArchetypeComponent>() is { } totem)
        {
            var context = ContextObjectUtil.GetContextObject(contextName) ?? ContextObjectUtil.CreateContextObject(contextName);
            (context.TryGetOne<SelectedTotem>() ?? context.Add(new SelectedTotem())).Totem = totem.ArchetypeID;
        }
    }
}
