namespace vantrel.campaigns;

/// <summary>The campaign that the choice of campaigns shows.</summary>
public sealed class CampaignSelectContext(CampaignID campaignID) : DataComponent
{
    public CampaignID CampaignID { get; set; } = campaignID;
}
