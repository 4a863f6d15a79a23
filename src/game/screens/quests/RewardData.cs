using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.rewards;
using vrk.core.attributes;
using vrk.core.collection;

namespace vantrel.quests;

/// <summary>What reaching a goal brings.</summary>
public sealed class RewardData(Attribute<RewardDefinition[]>? rewards) : DataComponent
{
    public RewardData(ReadOnlyAttributes attributes)
        : this(attributes.GetAttribute(VantrelAttributes.Rewards))
    {
    }

    public RewardDefinition[] Rewards => rewards?.Value ?? [];

    /// <summary>The currency of the first one; empty if it is something else.</summary>
    public string RewardType => Rewards is [VantrelCurrencyReward first, ..] ? $"{first.RewardCurrency}" : "";

    public override string ToString() => base.ToString()
        + string.Concat(
            Rewards.Select(static reward => string.Create(CultureInfo.InvariantCulture, $"\n - reward:{reward.RewardType} ({reward.RewardAmount})")));
}
