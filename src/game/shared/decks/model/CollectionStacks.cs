/*
 * Counts the player's cards for building decks and keeps the result in an inner ArchetypeStacks.
 * Counting waits until somebody asks: the properties that show cards go through counted(), which
 * counts anew only if the summed version of collection and archetypes differs from the one last
 * counted. StacksVersion and CountsVersion don't count, but add that sum, so that they move with
 * the collection before anybody has read the new stacks.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.decks.model;

/// <summary>All cards there are, with how many of each the player can put into decks.</summary>
public sealed class CollectionStacks(BasicMana basicMana) : IArchetypeStacks
{
    private readonly ArchetypeStacks data = new(ArchetypeSourceData.Sources.Collection, combinePremiums: false, basicMana);
    private readonly Archetypes archetypes = Archetypes.Find();
    private readonly Collection collection = Collection.Find();
    private readonly Dictionary<ArchetypeID, int> counts = [];
    /// <summary>
    /// Starts at 0, so nothing is counted while the summed version is still 0.
    /// </summary>
    private ulong countedVersion;

    public ulong CollectionVersion => collection.Version + archetypes.Version;

    public ArchetypeSourceData.Sources Source => data.Source;

    public BasicMana BasicMana => basicMana;

    public ReadOnlyVersionedMap<ArchetypeID, int> Counts => counted().Counts;

    public IReadOnlyCollection<ArchetypeStack> Stacks => counted().Stacks;

    public IReadOnlyDictionary<ArchetypeID, ArchetypeStack> StacksByArchID => counted().StacksByArchID;

    public IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> CardsByArchID => counted().CardsByArchID;

    public int TotalCardCount => counted().TotalCardCount;

    public ulong StacksVersion => data.StacksVersion + CollectionVersion;

    public ulong CountsVersion => data.CountsVersion + CollectionVersion;

    private ArchetypeStacks counted()
    {
        if (countedVersion != CollectionVersion)
        {
            countedVersion = CollectionVersion;
            count();
        }

        return data;
    }

    private void count()
    {
        foreach (var (id, card) in archetypes.All)
        {
            // Special cards only come up in matches, but for pictures and avatars.
            if (ArchetypeUtil.GetCardType(card) is { } type
                && (type.Rarity != Rarities.Special || type.CardType is CardTypes.DeckImage or CardTypes.Avatar))
            {
                counts[id] = collection.GetTotalCount(id);
            }
        }

        // Has to come after the loop above, because it overwrites the number owned: a basic power
        // card of which the player has 3 ends up with 200.
        foreach (var id in basicMana.NonPremium.Values.Concat(basicMana.Premium.Values).SelectMany(static cards => cards))
        {
            counts[id] = DeckConstants.ARBITRARY_MANA_MAX;
        }

        data.SetAllCounts(counts, update: false);
        // Emptied so that a card which is gone by the next count doesn't linger in it.
        counts.Clear();
    }
}
