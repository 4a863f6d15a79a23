using vantrel.server.wire;

namespace vantrel.server.rewards;

/// <summary>Rewards with a title and words of their own, for whatever has no message that clients wait for anyway.</summary>
internal sealed record VantrelGenericRewards(LocalizableText RewardName, LocalizableText RewardDescription, IReadOnlyList<Reward> Rewards) : Offer;
