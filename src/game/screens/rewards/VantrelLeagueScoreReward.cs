using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>Points towards the next rank.</summary>
public sealed class VantrelLeagueScoreReward : RewardDefinition;
