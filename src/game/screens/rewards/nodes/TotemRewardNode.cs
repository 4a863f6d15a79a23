/*
 * Stands for one totem, so the count is 1 whatever the reward's amount.
 */
using System.Globalization;
using vrk.core.archetypes;

namespace vantrel.rewards.nodes;

public sealed class TotemRewardNode(TotemReward reward) : RewardNode(1, reward.Flavor)
{
    /// <summary>
    /// May be null; SpecialChestOpener then shows no totem.
    /// </summary>
    public ArchetypeID? ArchetypeID { get; } = reward.ArchetypeID;

    public int Level { get; } = reward.Level;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{base.ToString()}, Totem: {ArchetypeID}, Level: {Level}");

    protected override IEnumerable<string> innerPrefabLookupTags() => ["TotemReward"];
}
