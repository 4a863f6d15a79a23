using vantrel.cards.archetypes;
using vantrel.leagues;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.hud;

/// <summary>Shows beside a player's name in which league they are, or that there is a bounty on them.</summary>
public sealed class PlayerRenderer : Subscriber<LeagueStatusData>
{
    [Authored]
    private SceneObject badge = null!;

    [Authored]
    private SceneObject bountyBadge = null!;

    /// <summary>For whoever has neither.</summary>
    [Authored]
    private SceneObject? noBadge;

    protected override void modelChanged()
    {
        var hasBounty = Model?.TryGetOne<EntityComponent>()?.GetAttribute(VantrelAttributes.HasBounty).Value is not null;
        var isRanked = Model is { Tier.League: not League.InPlacement } && Finder.TryFind(out CurrentMatch? match) && !match.IsPractice;
        bountyBadge.SetActive(hasBounty);
        badge.SetActive(isRanked && !hasBounty);

        if (noBadge.Exists())
        {
            noBadge.SetActive(!isRanked && !hasBounty);
        }
    }
}
