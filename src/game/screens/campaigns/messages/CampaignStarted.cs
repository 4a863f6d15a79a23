namespace vantrel.campaigns.messages;

/// <summary>The player has begun the first campaign.</summary>
public sealed class CampaignStarted : NetworkMessageEvent
{
    [JsonName("ScenarioID")]
    public Guid ScenarioID { get; set; }
}
