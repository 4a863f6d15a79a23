using vantrel.decks.edit.filters;
using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.decks.edit.lists;

/// <summary>The cards of which a deck is built, or a collection, as far as they pass the filters.</summary>
/// <param name="stacks">All of them.</param>
/// <param name="order">In which they are shown.</param>
/// <param name="filters">Each has to let a card through.</param>
public sealed class CollectionSource(IArchetypeStacks stacks, IComparer<ArchetypeComponent> order, params DeckEditFilterData[] filters) : ICardSource
{
    private readonly List<ArchetypeComponent> sorted = [];
    private readonly List<ArchetypeStack> items = [];
    private ulong sortedVersion;
    private ulong listedVersion;

    public ReadOnlyVersionedMap<ArchetypeID, int> CardCounts => stacks.Counts;

    public int TotalCardCount => stacks.TotalCardCount;

    public ArchetypeSourceData.Sources ArchetypeSource => ArchetypeSourceData.Sources.Collection;

    public ulong StackVersion => stacks.StacksVersion + filterVersion;

    public ulong CountsVersion => stacks.CountsVersion + filterVersion;

    public IReadOnlyList<ArchetypeStack> Items
    {
        get
        {
            sort();

            if (listedVersion != StackVersion)
            {
                listedVersion = StackVersion;
                var all = stacks.StacksByArchID;
                items.Clear();

                foreach (var card in sorted)
                {
                    if (matches(card) && all.TryGetValue(card.ArchetypeID, out var stack))
                    {
                        items.Add(stack);
                    }
                }
            }

            return items;
        }
    }

    private ulong filterVersion
    {
        get
        {
            var sum = 1ul;

            foreach (var filter in filters)
            {
                sum += filter.Version;
            }

            return sum;
        }
    }

    private void sort()
    {
        if (sortedVersion != stacks.StacksVersion)
        {
            sortedVersion = stacks.StacksVersion;
            sorted.Clear();
            sorted.AddRange(stacks.Stacks.Select(static stack => stack.ActiveArchetype).Order(order));
        }
    }

    private bool matches(ArchetypeComponent card)
    {
        foreach (var filter in filters)
        {
            if (!filter.Matches(card))
            {
                return false;
            }
        }

        return true;
    }
}
