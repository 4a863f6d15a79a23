using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>What is opened rather than just given.</summary>
public class ChestReward : RewardDefinition;
