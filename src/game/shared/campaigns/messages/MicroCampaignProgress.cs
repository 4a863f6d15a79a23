namespace vantrel.campaigns.messages;

/// <summary>How the player stands with the opponents of their campaigns.</summary>
public sealed class MicroCampaignProgress : NetworkMessageEvent
{
    [JsonName("Nodes")]
    public MicroCampaignNodeData[] Nodes { get; set; } = [];
}

public sealed class MicroCampaignNodeData
{
    /// <summary>The opponent, not their campaign.</summary>
    [JsonName("CampaignID")]
    public CampaignID? CampaignID { get; set; }

    [JsonName("Status")]
    public string? Status { get; set; }
}
