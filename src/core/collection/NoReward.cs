namespace vrk.core.collection;

/// <summary>Explicitly nothing.</summary>
public sealed class NoReward : RewardDefinition;
