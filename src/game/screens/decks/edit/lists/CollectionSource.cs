using System.Collections;
using vantrel.collection;
using vantrel.decks.edit.filters;
using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.decks.edit.lists;

/// <summary>The cards of which a deck is built, or a collection, in the order of <see cref="CardIndex"/> and as far as they pass the filters.</summary>
/// <param name="stacks">All of them.</param>
/// <param name="filters">Each has to let a card through.</param>
public sealed class CollectionSource(IArchetypeStacks stacks, params DeckEditFilterData[] filters) : ICardSource
{
    private readonly CardIndex index = Finder.FindOrThrow<CardIndex>();
    private readonly StackList items = new(stacks);

    /// <summary>Changes with each letter that the player writes. All others are asked only when they change themselves.</summary>
    private readonly DeckEditFilterData[] busy = Array.FindAll(filters, static filter => filter is TextSearchFilterData);

    private readonly DeckEditFilterData[] calm = Array.FindAll(filters, static filter => filter is not TextSearchFilterData);

    /// <summary>What passes the calm filters.</summary>
    private readonly List<ArchetypeComponent> candidates = [];

    private ulong candidatesVersion;
    private ulong listedVersion;

    public ReadOnlyVersionedMap<ArchetypeID, int> CardCounts => stacks.Counts;

    public int TotalCardCount => stacks.TotalCardCount;

    public ArchetypeSourceData.Sources ArchetypeSource => ArchetypeSourceData.Sources.Collection;

    public ulong StackVersion => stacks.CountsVersion + index.Version + versionOf(calm) + versionOf(busy);

    public ulong CountsVersion => StackVersion;

    public IReadOnlyList<ArchetypeStack> Items
    {
        get
        {
            var version = stacks.CountsVersion + index.Version + versionOf(calm);

            if (candidatesVersion != version)
            {
                candidatesVersion = version;
                candidates.Clear();
                select(index.Cards, calm, candidates);
                listedVersion = 0;
            }

            if (listedVersion != StackVersion)
            {
                listedVersion = StackVersion;
                items.Cards.Clear();
                select(candidates, busy, items.Cards);
            }

            return items;
        }
    }

    /// <summary>Searches without making a stack of each card on the way.</summary>
    /// <returns>-1 if no such card is shown from there on.</returns>
    public int FindIndex(int start, Predicate<ArchetypeComponent> match)
    {
        _ = Items;
        return start < items.Cards.Count ? items.Cards.FindIndex(start, match) : -1;
    }

    private static ulong versionOf(DeckEditFilterData[] some)
    {
        var sum = 1ul;

        foreach (var filter in some)
        {
            sum += filter.Version;
        }

        return sum;
    }

    private static bool matches(ArchetypeComponent card, DeckEditFilterData[] some)
    {
        foreach (var filter in some)
        {
            if (!filter.Matches(card))
            {
                return false;
            }
        }

        return true;
    }

    private void select(IReadOnlyList<ArchetypeComponent> from, DeckEditFilterData[] some, List<ArchetypeComponent> found)
    {
        for (var i = 0; i < from.Count; i++)
        {
            if (matches(from[i], some) && (some == busy || stacks.Counts.ContainsKey(from[i].ArchetypeID)))
            {
                found.Add(from[i]);
            }
        }
    }

    /// <summary>Makes stacks of those cards that somebody looks at.</summary>
    private sealed class StackList(IArchetypeStacks stacks) : IReadOnlyList<ArchetypeStack>
    {
        public List<ArchetypeComponent> Cards { get; } = [];

        public int Count => Cards.Count;

        public ArchetypeStack this[int index] => stacks.FindStack(Cards[index])!;

        public IEnumerator<ArchetypeStack> GetEnumerator() => Cards.Select(card => stacks.FindStack(card)!).GetEnumerator();

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }
}
