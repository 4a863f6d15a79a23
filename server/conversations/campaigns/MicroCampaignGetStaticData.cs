using System.Text.Json.Serialization;
using vantrel.server.campaigns;
using vantrel.server.content;
using vantrel.server.conversations.cachedData;
using vantrel.server.wire;

namespace vantrel.server.conversations.campaigns;

/// <summary>Asks for the matches of all campaigns and for the puzzles. They are the same for everybody.</summary>
internal sealed class MicroCampaignGetStaticData : CachedDataRequest
{
    private const string type = "MicroCampaignStatus";

    protected override DataSet Data { get; } = new(type);

    protected override DataSet DataIn(ContentSet content) =>
        new(type, ("campaigns", new MicroCampaignStatus([.. content.Get<Campaigns>().All.SelectMany(campaign => campaign.DisplayNodes)])));
}

internal sealed record MicroCampaignStatus([property: JsonPropertyName("Nodes")] MicroCampaignDisplayNodeData[] Nodes);

internal sealed record MicroCampaignDisplayNodeData(
    [property: JsonPropertyName("NodeId")] Guid NodeID, [property: JsonPropertyName("Attributes")] GameAttribute[] Attributes);
