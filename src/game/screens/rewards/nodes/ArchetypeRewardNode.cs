/*
 * Stands for a number of copies of one archetype, and adds a tag made from its ID to those of the
 * flavour, so that a template can be made for that very archetype.
 */
using vantrel.prefabs;
using vrk.core.archetypes;

namespace vantrel.rewards.nodes;

/// <summary>A chest, or something for the collection.</summary>
public sealed class ArchetypeRewardNode(ArchetypeID archetypeID, string? flavorTag, int count) : RewardNode(count, flavorTag)
{
    public ArchetypeID ArchetypeID => archetypeID;

    public override string ToString() => $"{base.ToString()}, ArchetypeID: {archetypeID}";

    protected override IEnumerable<string> innerPrefabLookupTags() => [ContextExtensions.ContextTagForArchetypeID(archetypeID)];
}
