using System.Globalization;
using vantrel.cards.data;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.engine.drawing;

namespace vantrel.decks.select.display;

/// <summary>Shows how many cards of a deck have each cost, from 0 on. The last column has all that cost more, too.</summary>
public sealed class DeckCurve : VersionedSubscriber<DeckComponent>
{
    /// <summary>Of a column without cards.</summary>
    private const float leastHeight = 60;

    /// <summary>Says how many there are. Its parent is the column.</summary>
    [Authored]
    private Text[] counts = [];

    [Authored]
    private float greatestHeight = 174;

    protected override void dirtyUpdate()
    {
        var columns = new int[counts.Length];
        var archetypes = Archetypes.Find();

        foreach (var (id, count) in DeckUtil.GetMainDeck(Model!))
        {
            if (archetypes.TryGetArchetype(id, out var card) && card.TryGetOne<CardTypeData>() is { IsMana: false })
            {
                columns[Math.Min(card.GetOne<CardCostData>().Cost, columns.Length - 1)] += count;
            }
        }

        var most = Math.Max(1, columns.Max());

        for (var i = 0; i < columns.Length; i++)
        {
            counts[i].Value = columns[i].ToString(CultureInfo.CurrentCulture);
            var column = (RectTransform)counts[i].Transform.Parent!;
            column.SetSize(column.Size with { Y = leastHeight + ((greatestHeight - leastHeight) * columns[i] / most) });
        }
    }
}
