using System.Text.Json.Serialization;
using vantrel.server.conversations.cachedData;

namespace vantrel.server.conversations.campaigns;

/// <summary>Asks for the nodes of all campaigns and puzzles.</summary>
internal sealed class MicroCampaignGetStaticData : CachedDataRequest
{
    private static readonly DataSet nodes = new("MicroCampaignStatus", ("all", new MicroCampaignStatus([])));

    protected override DataSet Data => nodes;
}

internal sealed record MicroCampaignStatus([property: JsonPropertyName("Nodes")] object[] Nodes);
