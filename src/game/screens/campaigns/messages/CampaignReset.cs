namespace vantrel.campaigns.messages;

/// <summary>The player begins the first campaign anew.</summary>
[VrkJsonMessage]
public sealed class CampaignReset;
