using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vantrel.decks.select.display;

namespace vantrel.deckEditor;

/// <summary>Shows how many cards of the deck have each cost.</summary>
public sealed class DeckStatsBarRenderer : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private CostCurve curve = null!;

    protected override void dirtyUpdate() => curve.Show(Model!.GetCosts(ArchetypeSourceData.Sources.Deck));
}
