/*
 * Shows a pack renderer for each league interval that has products, and reuses the renderers when
 * the model changes. The modelChanged method adds renderers until there are enough, fills as many
 * as it needs and hides the rest.
 */
using vantrel.cards.archetypes;
using vantrel.store;
using vantrel.tournaments.data;
using vrk.core.archetypes;
using vrk.core.binding.instantiation;
using vrk.core.ids;

namespace vantrel.tournaments.league;

/// <summary>Shows the packs of a league, one sign for each part of it that brings any.</summary>
public sealed class LeagueTournamentPackTracker : Subscriber<TournamentLeagueData>
{
    private readonly List<LeagueTournamentPackRenderer> packObjects = [];

    [Authored]
    private LeagueTournamentPackRenderer packObject = null!;

    protected override void modelChanged()
    {
        Object.SetActive(Model!.IsLeagueTournament);
        VantrelLeagueIntervalData[] bringing = [.. Model.Intervals.Where(static interval => interval.Products.Count > 0)];

        while (packObjects.Count < bringing.Length)
        {
            packObjects.Add(InstantiateUtil.Instantiate(packObject, Transform, zeroTransform: true));
        }

        // A current IntervalNumber of 2 gives 3. Without a current interval the sum is null and
        // becomes 0, so interval 0 counts as the next one.
        var next = Model.CurrentInterval()?.IntervalNumber + 1 ?? 0;

        for (var i = 0; i < packObjects.Count; i++)
        {
            packObjects[i].SetActive(i < bringing.Length);

            if (i < bringing.Length)
            {
                // Equal IDs are counted together, so A, A, B becomes A: 2 and B: 1. The last
                // argument counts only the products of type Packs.
                packObjects[i].SetData(
                    bringing[i].IntervalNumber <= next, bringing[i].IntervalNumber == next, bringing[i].Products.CountBy(static id => id).ToDictionary(),
                    bringing[i].Products.Count(isPack));
            }
        }
    }

    private static bool isPack(ArchetypeID id) =>
        Archetypes.Find().TryGetArchetype(id, out var product) && product.GetAttribute(VantrelAttributes.ProductType).Value == ProductTypes.Packs;
}
