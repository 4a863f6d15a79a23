namespace vantrel.rewards.nodes;

/// <summary>What is counted: currencies and points.</summary>
public abstract class CurrencyLikeRewardNode(int count, string? flavorTag) : RewardNode(count, flavorTag);
