using vantrel.server.wire;

namespace vantrel.server.cards.definitions;

/// <summary>Makes a large set of a small one.</summary>
internal static class Copies
{
    /// <summary>Set numbers above it belong to copies, so that each still has a number of its own.</summary>
    private const int setsPerCopy = 100;

    /// <summary>Adds copies of the cards that players leaf through, so that clients have long lists to show.</summary>
    public static IEnumerable<Archetype> Fill(IReadOnlyList<Archetype> originals, int least)
    {
        var listed = originals.Where(isListed).ToList();
        var ids = listed.Select(original => original.ID).ToHashSet();
        return originals.Concat(Enumerable.Range(1, least).SelectMany(copy => listed.Select(original => of(original, copy, ids)))
            .Take(Math.Max(0, least - originals.Count)));
    }

    private static bool isListed(Archetype archetype) =>
        archetype.Attributes.Any(attribute => attribute.Name == CardAttributes.Rarity && !"Special".Equals(attribute.Value))
        && !archetype.Attributes.Any(attribute => attribute.Name == CardAttributes.IsPremium);

    /// <summary>A copy refers to other copies as the original does to other originals.</summary>
    private static Archetype of(Archetype original, int copy, HashSet<Guid> ids)
    {
        return new Archetype(idOf(original.ID), [.. original.Attributes.Select(attribute => attribute with { Value = valueOf(attribute) })]);

        object valueOf(GameAttribute attribute) => attribute switch
        {
            { Name: CardAttributes.SetNumber, Value: int set } => set + (copy * setsPerCopy),
            { Value: Guid id } when ids.Contains(id) => idOf(id),
            { Value: Guid[] list } => Array.ConvertAll(list, id => ids.Contains(id) ? idOf(id) : id),
            _ => attribute.Value,
        };

        Guid idOf(Guid id) => StableID.Of($"{id} copy {copy}");
    }
}
