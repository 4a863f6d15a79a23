namespace vantrel.rewards;

/// <summary>Points of organised play.</summary>
public sealed class VantrelKQTReward : ChestReward;
