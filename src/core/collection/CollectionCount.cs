/*
 * Carries the two numbers for one archetype, both in the full count and in the message that tells
 * of lost copies.
 */
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vrk.core.collection;

/// <summary>How many copies of one card the server speaks of.</summary>
public sealed class CollectionCount : IRenderableCard
{
    [JsonName("archetypeID")]
    public ArchetypeID? archetypeID { get; init; }

    [JsonName("tradable")]
    public int tradable { get; init; }

    [JsonName("nontradable")]
    public int nontradable { get; init; }

    public Guid Guid => (Guid)archetypeID;

    /// <summary>
    /// Numbers belong to an archetype, not to a single copy.
    /// </summary>
    public ReadOnlyAttributes? Attributes => null;

    public int GetTotalOwned() => tradable + nontradable;
}
