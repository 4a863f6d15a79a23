using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.decks.edit.lists;

/// <summary>A pile that belongs to a deck. The order is found when somebody looks after a change.</summary>
public abstract class PileSource(ArchetypeStacks stacks) : ICardSource
{
    private readonly List<ArchetypeStack> items = [];
    private ulong listedVersion;

    public ReadOnlyVersionedMap<ArchetypeID, int> CardCounts => stacks.Counts;

    public IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> CardsByArchID => stacks.CardsByArchID;

    public int TotalCardCount => stacks.TotalCardCount;

    public abstract ArchetypeSourceData.Sources ArchetypeSource { get; }

    public ulong StackVersion => stacks.StacksVersion;

    public ulong CountsVersion => stacks.CountsVersion;

    /// <summary>The same list each time.</summary>
    public IReadOnlyList<ArchetypeStack> Items
    {
        get
        {
            // Looking for new stacks moves their version.
            stacks.UpdateStacks();

            if (listedVersion != StackVersion + CountsVersion)
            {
                listedVersion = StackVersion + CountsVersion;
                items.Clear();
                items.AddRange(sort(stacks));
            }

            return items;
        }
    }

    protected abstract IEnumerable<ArchetypeStack> sort(ArchetypeStacks pile);
}
