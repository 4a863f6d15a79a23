using vrk.core.archetypes;

namespace vantrel.cards.archetypes;

/// <summary>
/// All versions of one card: reprints, other pictures, and the premium version of each. The sets are made when somebody first asks
/// for them: there are thousands of families, and all are found at once.
/// </summary>
public sealed class ArchetypeFamily(ArchetypeID baseArchetypeID)
{
    private readonly List<(ArchetypeID ID, bool IsPremium)> members = new(2);

    public ArchetypeID BaseArchetypeID => baseArchetypeID;

    public HashSet<ArchetypeID> AllArchetypeIDs => field ??= [.. members.Select(static member => member.ID)];

    public HashSet<ArchetypeID> RegularArchetypeIDs => field ??= select(isPremium: false);

    public HashSet<ArchetypeID> PremiumArchetypeIDs => field ??= select(isPremium: true);

    /// <summary>By the number of the picture.</summary>
    public Dictionary<int, ArtVersionPair> ArtVersionPairsMap { get; } = [];

    /// <summary>Only while the family is being found.</summary>
    internal void Add(ArchetypeID id, bool isPremium) => members.Add((id, isPremium));

    private HashSet<ArchetypeID> select(bool isPremium) =>
        [.. members.Where(member => member.IsPremium == isPremium).Select(static member => member.ID)];

    /// <summary>The regular and the premium version with the same picture.</summary>
    public readonly record struct ArtVersionPair(ArchetypeID? RegularID, ArchetypeID? PremiumID);
}
