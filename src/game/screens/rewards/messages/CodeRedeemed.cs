using vrk.core.collection;

namespace vantrel.rewards.messages;

/// <summary>What a code has brought that the player has entered.</summary>
public sealed class CodeRedeemed : NetworkMessageEvent, IHasRewards
{
    [JsonName("rewards")]
    public List<RewardDefinition>? Rewards { get; set; }

    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;
}
