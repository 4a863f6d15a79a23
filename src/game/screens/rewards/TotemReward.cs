/*
 * Carries a totem and its level as the server sends them; TotemRewardNode copies both for the
 * screen.
 */
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.rewards;

public sealed class TotemReward : RewardDefinition
{
    [JsonName("archID")]
    public ArchetypeID? ArchetypeID { get; set; }

    [JsonName("level")]
    public int Level { get; set; }
}
