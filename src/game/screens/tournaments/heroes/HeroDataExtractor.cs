using vantrel.cards.upgrades;
using vrk.core.archetypes;
using vrk.core.data;

namespace vantrel.tournaments.heroes;

/// <summary>Shows the hero of the data at hand as their upgrades have made them.</summary>
public sealed class HeroDataExtractor : Subscriber<IDComponent<ArchetypeID>>
{
    [Authored]
    private SubscriptionProvider heroSubscriptionProvider = null!;

    protected override void modelChanged()
    {
        if (Archetypes.Find().TryGetArchetype(Model!.ID, out var hero))
        {
            heroSubscriptionProvider.Data = VantrelUpgradeUtil.CloneWithMods(hero, Model.GetOne<UpgradesData>().Active).Composition;
        }
    }
}
