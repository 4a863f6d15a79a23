using vantrel.collection;
using vantrel.decks.edit;
using vantrel.decks.model;
using vantrel.tournaments.records;
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.tournaments.limited;

/// <summary>The cards that the player has got for a run, as a collection of their own.</summary>
public sealed class TournamentLimitedCollectionData : VersionedDataComponent, ICollectionViewModel
{
    private readonly List<ArchetypeID> limitedCollection = [];
    private readonly ArchetypeStacks? stacks;

    /// <param name="player">The run; null if there is none.</param>
    public TournamentLimitedCollectionData(TournamentV2Player? player)
    {
        if (player?.PlayerID is { } entry)
        {
            EntryID = entry;
            stacks = new ArchetypeStacks(ArchetypeSourceData.Sources.Event, combinePremiums: false, new BasicMana());
            CollectionViewName = LocalCollectionViewProvider.GetEventCollectionViewName(entry);
            UpdateLimitedCollection(player.Collection ?? []);
        }
    }

    public TournamentEntryID? EntryID { get; }

    /// <summary>One entry for each copy.</summary>
    public IReadOnlyList<ArchetypeID> LimitedCollection => limitedCollection;

    public string CollectionViewName { get; } = "";

    public IArchetypeStacks CollectionViewStacks => stacks ?? throw new InvalidOperationException("There is no run.");

    /// <summary>Players have seen the cards when they opened their packs.</summary>
    public int CollectionMaxSeenCountForNew => 0;

    public void UpdateLimitedCollection(IEnumerable<ArchetypeID> collection)
    {
        limitedCollection.Clear();
        limitedCollection.AddRange(collection);
        stacks!.Clear(update: false);
        stacks.AddAllCounts(limitedCollection.CountBy(static id => id), update: true);
        Finder.FindOrThrow<LocalCollectionViewProvider>().RegisterCollectionView(this);
    }
}
