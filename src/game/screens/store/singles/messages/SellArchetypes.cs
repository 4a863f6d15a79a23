using vrk.core.archetypes;

namespace vantrel.store.singles.messages;

/// <summary>Sells single cards for shards.</summary>
[VrkJsonMessage]
public sealed class SellArchetypes
{
    /// <summary>How many of each.</summary>
    [JsonName("archetypes")]
    public Dictionary<ArchetypeID, int> Archetypes { get; init; } = [];
}
