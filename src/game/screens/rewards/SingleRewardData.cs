using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>One reward for a view that shows it alone.</summary>
public sealed class SingleRewardData(RewardDefinition reward) : DataComponent
{
    public RewardDefinition Reward => reward;

    public override string ToString() => $"{base.ToString()}: ({reward})";
}
