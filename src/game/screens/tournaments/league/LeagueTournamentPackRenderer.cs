using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.ids;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;

namespace vantrel.tournaments.league;

/// <summary>The packs of one part of a league. Those that are far off are pale; a tooltip says of which sets they are.</summary>
public sealed class LeagueTournamentPackRenderer : Component
{
    [Authored]
    private Art image = null!;

    /// <summary>Of packs that come later than the next ones.</summary>
    [Authored]
    private Material inactiveMaterial = null!;

    [Authored]
    private Text packAmountText = null!;

    [Authored]
    private SceneObject nextIntervalIndicator = null!;

    [Authored]
    private SceneObject previousIntervalIndicator = null!;

    [Authored]
    private StringTooltipSource packTooltipSource = null!;

    /// <param name="isPastOrNextGrant">Whether the player has them, or they come next.</param>
    /// <param name="isNextGrant">Whether they come next.</param>
    /// <param name="products">How many there are of each.</param>
    /// <param name="grantAmount">How many of all are packs.</param>
    public void SetData(bool isPastOrNextGrant, bool isNextGrant, IReadOnlyDictionary<ArchetypeID, int> products, int grantAmount)
    {
        var archetypes = Archetypes.Find();
        image.Of = products.Keys.Select(id => archetypes.TryGetArchetype(id, out var product) ? product.GetAttribute(VantrelAttributes.CardImage).Value : null)
            .FirstOrDefault() ?? "";
        image.Material = isPastOrNextGrant ? null : inactiveMaterial;
        packAmountText.Value = $"×{grantAmount.ToString(CultureInfo.CurrentCulture)}";
        previousIntervalIndicator.SetActive(isPastOrNextGrant && !isNextGrant);
        nextIntervalIndicator.SetActive(isNextGrant);
        packTooltipSource.TooltipString = describe(products);
    }

    /// <summary>A line for each set.</summary>
    private static string describe(IReadOnlyDictionary<ArchetypeID, int> products)
    {
        var (known, sets) = (Finder.FindOrThrow<ProductProvider>().Lookup, Finder.FindOrThrow<SetFiltersProvider>());
        var counts = new OrderedDictionary<string, int>();

        foreach (var (id, count) in products)
        {
            if (known.TryGetValue(id, out var product) && sets.GetSetFromSetNumber(product.SetNumber, out var set))
            {
                counts[set.Name] = counts.GetValueOrDefault(set.Name) + count;
            }
        }

        return string.Join('\n', counts.Select(static one => $"×{one.Value} {L.LT("tournament.tooltip.pack", L.LT(one.Key))}"));
    }
}
