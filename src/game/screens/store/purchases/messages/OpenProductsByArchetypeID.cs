using vrk.core.archetypes;

namespace vantrel.store.purchases.messages;

/// <summary>Opens one product of this kind that lies in the player's collection.</summary>
[VrkJsonMessage]
public sealed class OpenProductsByArchetypeID
{
    [JsonName("archetypeID")]
    public ArchetypeID? ArchetypeID { get; init; }
}
