/*
 * Names the stages AdvancedCampaignProvider derives from a campaign's nodes and completed
 * campaigns.
 */
namespace vantrel.campaigns;

public enum CampaignProgressStatus
{
    Unstarted = 0,
    InProgress = 1,
    Completed = 2,
}
