using vrk.core.archetypes;

namespace vantrel.store.products.messages;

/// <summary>What the player has of all that can be had once.</summary>
public sealed class AllPurchasedDisplayProducts : NetworkMessageEvent
{
    [JsonName("displayProducts")]
    public ArchetypeID[] Products { get; init; } = [];
}
