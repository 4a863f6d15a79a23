using vrk.core.attributes;
using vrk.core.serverData;

namespace vantrel.campaigns.messages;

/// <summary>The opponents of all campaigns, and the puzzles.</summary>
public sealed class MicroCampaignStatus : NetworkMessageEvent, IMergeableMessage
{
    [JsonName("Nodes")]
    public MicroCampaignDisplayNodeData?[] Nodes { get; set; } = [];

    public NetworkMessageEvent MergeMessages(IEnumerable<NetworkMessageEvent> messages) =>
        new MicroCampaignStatus { Nodes = [.. messages.Cast<MicroCampaignStatus>().SelectMany(static part => part.Nodes)] };
}

public sealed class MicroCampaignDisplayNodeData
{
    [JsonName("NodeId")]
    public CampaignID? NodeId { get; set; }

    /// <summary>How the player stands with it; mostly missing, since it is told on its own.</summary>
    [JsonName("Status")]
    public string? Status { get; set; }

    [JsonName("Attributes")]
    public ReadOnlyAttributes Attributes { get; set; } = new();
}
