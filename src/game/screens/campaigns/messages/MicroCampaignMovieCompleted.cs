namespace vantrel.campaigns.messages;

/// <summary>The player has seen a story scene of a campaign. The answer is a <see cref="MicroCampaignGameWon"/>.</summary>
[VrkJsonMessage]
public sealed class MicroCampaignMovieCompleted
{
    [JsonName("CampaignID")]
    public CampaignID? CampaignID { get; set; }

    [JsonName("NodeID")]
    public CampaignID? NodeID { get; set; }
}
