using vrk.core.serverData;

namespace vantrel.campaigns.messages;

/// <summary>Asks for the opponents of all campaigns and for the puzzles.</summary>
public sealed class MicroCampaignGetStaticData : CacheableDataRequest
{
    public override string DataType => nameof(MicroCampaignStatus);
}
