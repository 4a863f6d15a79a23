using vrk.core.archetypes;

namespace vantrel.rewards;

/// <summary>A reward that brings things for the collection.</summary>
public interface IRewardWithArchetypeIDs
{
    /// <summary>Several of the same are named several times. Null where the server sent none.</summary>
    IReadOnlyList<ArchetypeID>? ArchetypeIDs { get; }
}
