/*
 * Fills the totem list once on start. It takes the ids that the context object offers, or none
 * without it, drops those with no known archetype and sorts the rest by ProductSortOrder, where a
 * missing value counts as 0.
 */
using vantrel.cards.archetypes;
using vantrel.context;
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
        // Comes before the rows get their data, since TotemSelectItem looks here for the selected
        // totem.
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(new SelectedData(totems.FirstOrDefault()));
        totemItemList.SetData(totems);
    }
}
