using vrk.core.archetypes;

namespace vantrel.store.messages;

/// <summary>How the store is laid out.</summary>
public sealed class StoreSchema : NetworkMessageEvent
{
    [JsonName("sections")]
    public StoreSection[] Sections { get; init; } = [];

    /// <summary>Packs that may bring more of a card than a deck can hold while others are missing.</summary>
    [JsonName("nonWeightedPacks")]
    public ArchetypeID[] NonWeightedPacks { get; init; } = [];

    /// <summary>Whether the next pack that the player opens surely holds a legend.</summary>
    [JsonName("isNextPackSpecial")]
    public bool IsNextPackSpecial { get; init; }

    [JsonName("packContents")]
    public PackContents PackContents { get; init; } = new();

    /// <summary>What money buys.</summary>
    [JsonName("gemHeaps")]
    public Dictionary<ArchetypeID, GemHeap> GemHeaps { get; init; } = [];
}
