using vantrel.campaigns;

namespace vantrel.match.totems.triggers;

/// <summary>Has the totem keep still about influence where somebody plays who isn't there for the cards.</summary>
public sealed class DisableInfluenceAnimTriggerIfNeeded : Component
{
    [Authored]
    private TriggerAnimOnHighestInfluence influenceTrigger = null!;

    protected override void OnStarted() => influenceTrigger.Enabled = !(Finder.TryFind(out AdvancedCampaignProvider? campaigns) && campaigns.InStrangerGame);
}
