using vrk.core.archetypes;

namespace vantrel.store.singles.messages;

/// <summary>Buys single cards for shards.</summary>
[VrkJsonMessage]
public sealed class PurchaseArchetypes
{
    /// <summary>How many of each.</summary>
    [JsonName("archetypes")]
    public Dictionary<ArchetypeID, int> Archetypes { get; init; } = [];
}
