using vantrel.cards.data;
using vantrel.decks.model;

namespace vantrel.decks.edit.lists;

/// <summary>Cards that the player has for a deck without playing them; the cheapest come first.</summary>
public sealed class SideboardModeSource(ArchetypeStacks generalPile) : PileSource(generalPile)
{
    public override ArchetypeSourceData.Sources ArchetypeSource => ArchetypeSourceData.Sources.Sideboard;

    protected override IEnumerable<ArchetypeStack> sort(ArchetypeStacks pile) =>
        pile.Stacks.Where(static stack => stack.Count > 0).OrderBy(static stack => stack.RenderComposition.GetOne<CardCostData>().Cost);
}
