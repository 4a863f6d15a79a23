using vrk.core.json;
using vrk.core.serverData;

namespace vantrel.cards.upgrades.messages;

/// <summary>All upgrades that heroes can have, or a part of them.</summary>
public sealed class VantrelUpgrades : NetworkMessageEvent, IMergeableMessage
{
    [JsonName("upgrades")]
    public VantrelUpgrade[] Upgrades { get; init; } = [];

    public NetworkMessageEvent MergeMessages(IEnumerable<NetworkMessageEvent> messages) =>
        new VantrelUpgrades { Upgrades = [.. messages.Cast<VantrelUpgrades>().SelectMany(static part => part.Upgrades)] };
}
