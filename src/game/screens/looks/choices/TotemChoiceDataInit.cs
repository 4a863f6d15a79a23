using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.decks.select;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.looks.choices;

/// <summary>Has the totems from which a new player chooses their first.</summary>
public sealed class TotemChoiceDataInit : Component
{
    [Authored]
    private ItemList totemItemList = null!;

    protected override void OnStarted()
    {
        var choices = ContextObjectUtil.GetContextObjectByComponent<FreeTotemContext>(SelectFreeTotem.ContextName)?.Choices ?? [];
        DataComposition[] totems =
        [
            .. from id in choices
               let totem = Archetypes.Find().TryGetArchetype(id, out var known) ? known : null
               where totem is not null
               orderby totem.GetAttribute(VantrelAttributes.ProductSortOrder).Value ?? 0
               select totem.Composition!,
        ];
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(new SelectedData(totems.FirstOrDefault()));
        totemItemList.SetData(totems);
    }
}

/// <summary>Switches the toggle of the row on that is selected.</summary>
public sealed class TotemSelectItem : Subscriber<ArchetypeComponent>
{
    protected override void modelChanged()
    {
        if (SubscriptionProvider.GetParentProvider(this).Data?.TryGetOne<SelectedData>()?.Selected?.TryGetOne<ArchetypeComponent>()?.ArchetypeID == Model!.ArchetypeID)
        {
            this.GetComponentOrThrow<Toggle>().IsOn = true;
        }
    }
}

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
