using vantrel.campaigns.nodes;
using vrk.core.data;

namespace vantrel.analytics;

/// <summary>Reports a step of the introduction from a scene.</summary>
public sealed class OnboardingAnalyticsTrigger : Component
{
    [Authored]
    private OnboardingAnalyticsManager.ActionCodes actionCode;

    public void Event_TriggerMessage() => OnboardingAnalyticsManager.SendMessage(actionCode);
}

/// <summary>Says from a scene at which place of the introduction the player is.</summary>
public sealed class OnboardingAnalyticsOverrideNodeSelector : Component
{
    [Authored]
    private int chapter = 6;

    [Authored]
    private int node = 1;

    public void Event_SelectNode() => OnboardingAnalyticsManager.SelectNode(chapter, node);
}

/// <summary>Says on the map of a campaign at which place of the introduction the player is, and reports once that they have come there.</summary>
public sealed class OnboardingAnalyticsCampaignNodeSelector : VersionedSubscriber<SelectedData>
{
    private bool isReported;

    protected override void dirtyUpdate()
    {
        if (Model!.Selected is not { } node)
        {
            return;
        }

        OnboardingAnalyticsManager.SelectNode(node.GetOne<NodeData>());

        if (!isReported)
        {
            isReported = true;
            OnboardingAnalyticsManager.SendMessage(OnboardingAnalyticsManager.ActionCodes.Campaign);
        }
    }
}
