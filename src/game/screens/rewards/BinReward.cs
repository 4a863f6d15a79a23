/*
 * Describes a reward of cards as JSON names it; the rarity is parsed at each read, and text that
 * doesn't parse gives Invalid.
 */
using vantrel.cards;
using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>Any cards of a rarity.</summary>
public sealed class BinReward : RewardDefinition
{
    [JsonName("rarity")]
    public string? RarityString { get; set; }

    [JsonName("forcedPremium")]
    public bool ForcedPremium { get; set; }

    public Rarities Rarity => EnumUtil.TryParse<Rarities>(RarityString, out var rarity) ? rarity : Rarities.Invalid;
}
