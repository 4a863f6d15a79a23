/*
 * Carries rewards together with an optional title and description from the server, and offers them
 * through IHasRewards and IPresentableRewards.
 */
using vrk.core.collection;

namespace vantrel.rewards.messages;

/// <summary>What comes with something that the player has bought or done elsewhere.</summary>
public sealed class VantrelEntitlementReward : NetworkMessageEvent, IHasRewards, IPresentableRewards
{
    [JsonName("rewards")]
    public List<RewardDefinition>? Rewards { get; set; }

    [JsonName("title")]
    public LocalizableText? Name { get; set; }

    [JsonName("description")]
    public LocalizableText? Description { get; set; }

    /// <summary>
    /// Explicit, because the public property needs the concrete List under the same name.
    /// </summary>
    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;

    /// <summary>
    /// The localizable text turns into a string by its implicit conversion.
    /// </summary>
    string? IPresentableRewards.Name => Name;

    string? IPresentableRewards.Description => Description;
}
