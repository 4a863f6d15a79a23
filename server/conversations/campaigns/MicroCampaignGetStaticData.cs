/*
 * Flattens the display nodes of all campaigns into a single group, "campaigns", which
 * CachedDataRequest sends only to clients whose checksum for it differs.
 */
using System.Text.Json.Serialization;
using vantrel.server.campaigns;
using vantrel.server.content;
using vantrel.server.conversations.cachedData;
using vantrel.server.wire;

namespace vantrel.server.conversations.campaigns;

/// <summary>Asks for the matches of all campaigns and for the puzzles. They are the same for everybody.</summary>
internal sealed class MicroCampaignGetStaticData() : CachedDataRequest("MicroCampaignStatus")
{
    /// <summary>
    /// The base class keeps the result for each ContentSet, so nothing here may depend on the
    /// player. A change to one node sends the whole group again.
    /// </summary>
    protected override IEnumerable<(string Name, object Data)> GroupsIn(ContentSet content) =>
        [("campaigns", new MicroCampaignStatus([.. content.Get<Campaigns>().All.SelectMany(static campaign => campaign.DisplayNodes)]))];
}

internal sealed record MicroCampaignStatus([property: JsonPropertyName("Nodes")] MicroCampaignDisplayNodeData[] Nodes);

internal sealed record MicroCampaignDisplayNodeData(
    [property: JsonPropertyName("NodeId")] Guid NodeID, [property: JsonPropertyName("Attributes")] GameAttribute[] Attributes);
