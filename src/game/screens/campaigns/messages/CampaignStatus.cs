using vantrel.campaigns.nodes;

namespace vantrel.campaigns.messages;

/// <summary>How far the player is in the first campaign.</summary>
public sealed class CampaignStatus : NetworkMessageEvent
{
    /// <summary>In their order.</summary>
    [JsonName("Nodes")]
    public List<CampaignNodeDisplayData> Nodes { get; set; } = [];
}

/// <summary>An opponent of the first campaign.</summary>
public sealed class CampaignNodeDisplayData
{
    [JsonName("Name")]
    public LocalizableText? Name { get; set; }

    [JsonName("Status")]
    public OpponentStatus Status { get; set; }
}
