using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>Points for a season of a run.</summary>
public sealed class ExpeditionSeasonPointsReward : RewardDefinition
{
    [JsonName("rewardDescription")]
    public string? RewardDescription { get; set; }

    [JsonName("season")]
    public int Season { get; set; }
}
