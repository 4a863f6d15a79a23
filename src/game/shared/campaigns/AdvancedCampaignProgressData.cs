/*
 * Holds the status that AdvancedCampaignProvider works out again after news from the server;
 * writes go through the inherited change, and a clone starts with the present status.
 */
namespace vantrel.campaigns;

/// <summary>How far the player is in a campaign.</summary>
public sealed class AdvancedCampaignProgressData(CampaignProgressStatus status = CampaignProgressStatus.Unstarted) : VersionedDataComponent
{
    public CampaignProgressStatus Status
    {
        get;
        set => change(ref field, value);
    } = status;

    public override DataComponent Clone() => new AdvancedCampaignProgressData(Status);

    public override string ToString() => $"AdvancedCampaignProgressData - Status: {Status}";
}
