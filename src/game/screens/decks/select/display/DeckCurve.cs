using vantrel.cards.data;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.decks.select.display;

/// <summary>Shows how many cards of a stored deck have each cost. The last column has all that cost more, too.</summary>
public sealed class DeckCurve : VersionedSubscriber<DeckComponent>
{
    [Authored]
    private CostCurve curve = null!;

    protected override void dirtyUpdate()
    {
        var columns = new int[DeckConstants.MAX_COST_FILTERED + 1];
        var archetypes = Archetypes.Find();

        foreach (var (id, count) in DeckUtil.GetMainDeck(Model!))
        {
            if (archetypes.TryGetArchetype(id, out var card) && card.TryGetOne<CardTypeData>() is { IsMana: false })
            {
                columns[Math.Min(card.GetOne<CardCostData>().Cost, columns.Length - 1)] += count;
            }
        }

        curve.Show(columns);
    }
}
