using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.collection;

/// <summary>The cards of a set that players collect, and how many of them the player has.</summary>
public static class SetCards
{
    private static readonly PerGame<Found> found = new(static () => new Found());

    /// <summary>Each once, without premium versions and without power that everybody has.</summary>
    public static IReadOnlyList<ArchetypeComponent> In(int setNumber)
    {
        var (archetypes, known) = (Archetypes.Find(), found.Value);

        // They are gone when a session ends.
        if (!archetypes.Initialized)
        {
            return [];
        }

        if (archetypes.Version != known.Version)
        {
            known.Version = archetypes.Version;
            known.Sets = archetypes.All.Values.Where(isCollected).GroupBy(static card => card.GetAttribute(VantrelAttributes.SetNumber).Value ?? 0)
                .ToDictionary(static set => set.Key, static set => set.ToArray());
        }

        return known.Sets.GetValueOrDefault(setNumber, []);
    }

    /// <summary>Whether there are any. That is asked at every sign-in, when reading all cards would hold up the player.</summary>
    public static bool HasAny(int setNumber)
    {
        var archetypes = Archetypes.Find();
        return archetypes.Initialized && archetypes.All.Values.Any(card =>
            card.GetAttribute(VantrelAttributes.SetNumber).Value == setNumber && card.HasAttribute(VantrelAttributes.CardType.Key));
    }

    /// <summary>Whoever has a card in any version has it.</summary>
    public static (int Owned, int All) CountOwned(int setNumber)
    {
        var (collection, families, cards) = (Collection.Find(), Finder.FindOrThrow<ArchetypeFamilyUtil>(), In(setNumber));
        return (cards.Count(card => isOwned(card.ArchetypeID) || families.GetArchetypeFamilySet(card.ArchetypeID).Any(isOwned)), cards.Count);

        bool isOwned(ArchetypeID card) => collection.GetTotalCount(card) > 0;
    }

    private static bool isCollected(ArchetypeComponent card) =>
        card.TryGetOne<CardTypeData>() is { CardType: not null, Rarity: not Rarities.Special }
        && card.GetAttribute(VantrelAttributes.IsPremium).Value != true
        && ArchetypeUtil.IsCollectibleCard(card) && !ArchetypeUtil.IsHidden(card);

    private sealed class Found
    {
        public ulong Version { get; set; }

        public Dictionary<int, ArchetypeComponent[]> Sets { get; set; } = [];
    }
}
