using vrk.core.attributes;
using vrk.core.ids;
using vrk.core.json;

namespace vantrel.cards.upgrades.messages;

/// <summary>An upgrade as the server tells it.</summary>
public sealed class VantrelUpgrade : NetworkMessageEvent
{
    [JsonName("upgradeID")]
    public VantrelUpgradeID UpgradeID { get; init; } = new(Guid.Empty);

    /// <summary>How it looks itself and, where there is a modification, what it changes about a hero.</summary>
    [JsonName("attributes")]
    public ReadOnlyAttributes Attributes { get; init; } = new();
}
