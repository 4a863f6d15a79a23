using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.collection;

/// <summary>The cards of a set that players collect, and how many of them the player has.</summary>
public static class SetCards
{
    /// <summary>How many copies of a card a deck can hold. More of them bring nobody further.</summary>
    public static int Playset => DeckConstants.Default.MaxCardInstancesDefault;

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

    /// <summary>Counts the copies of the set's cards, as many of each as a deck can hold.</summary>
    public static (int Owned, int All) CountOwned(int setNumber)
    {
        var cards = In(setNumber);
        return (cards.Sum(static card => Math.Min(Playset, CopiesOf(card.ArchetypeID))), Playset * cards.Count);
    }

    /// <summary>How many the player has of a card, in any version.</summary>
    public static int CopiesOf(ArchetypeID card) => CopiesOf(card, Collection.Find().GetTotalCount);

    /// <summary>The same for other piles.</summary>
    public static int CopiesOf(ArchetypeID card, Func<ArchetypeID, int> countOf)
    {
        var family = Finder.FindOrThrow<ArchetypeFamilyUtil>().GetArchetypeFamilySet(card);
        return family.Count == 0 ? countOf(card) : family.Sum(countOf);
    }

    private static bool isCollected(ArchetypeComponent card) =>
        ArchetypeUtil.GetCardType(card) is { CardType: not null, Rarity: not Rarities.Special }
        && card.GetAttribute(VantrelAttributes.IsPremium).Value != true
        && ArchetypeUtil.IsCollectibleCard(card) && !ArchetypeUtil.IsHidden(card);

    private sealed class Found
    {
        public ulong Version { get; set; }

        public Dictionary<int, ArchetypeComponent[]> Sets { get; set; } = [];
    }
}
