using vrk.core.archetypes;

namespace vantrel.util;

/// <summary>All versions of one card: reprints, other pictures, and the premium version of each.</summary>
public sealed class ArchetypeFamily(ArchetypeID baseArchetypeID)
{
    public ArchetypeID BaseArchetypeID => baseArchetypeID;

    public HashSet<ArchetypeID> AllArchetypeIDs { get; } = [];

    public HashSet<ArchetypeID> RegularArchetypeIDs { get; } = [];

    public HashSet<ArchetypeID> PremiumArchetypeIDs { get; } = [];

    /// <summary>By the number of the picture.</summary>
    public Dictionary<int, ArtVersionPair> ArtVersionPairsMap { get; } = [];

    /// <summary>The regular and the premium version with the same picture.</summary>
    public readonly record struct ArtVersionPair(ArchetypeID? RegularID, ArchetypeID? PremiumID);
}
