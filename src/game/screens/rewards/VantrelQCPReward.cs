namespace vantrel.rewards;

/// <summary>Qualification points for a season, of the category that the flavour names.</summary>
public sealed class VantrelQCPReward : ChestReward
{
    [JsonName("season")]
    public int Season { get; set; }
}
