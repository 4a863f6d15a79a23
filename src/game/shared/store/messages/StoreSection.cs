using vrk.core.archetypes;

namespace vantrel.store.messages;

/// <summary>A part of the store.</summary>
public sealed class StoreSection
{
    [JsonName("name")]
    public string Name { get; init; } = "";

    [JsonName("categories")]
    public StoreCategory[] Categories { get; init; } = [];
}

/// <summary>Products of one kind.</summary>
public sealed class StoreCategory
{
    [JsonName("name")]
    public string Name { get; init; } = "";

    /// <summary>Also those that the player has already.</summary>
    [JsonName("products")]
    public ArchetypeID[] Products { get; init; } = [];
}
