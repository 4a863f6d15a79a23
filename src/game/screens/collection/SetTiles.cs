using vantrel.collection.sources;
using vrk.core.collection;
using vrk.core.ui.lists;

namespace vantrel.collection;

/// <summary>Lists the sets in the grid beside it, with how many copies of their cards the player has.</summary>
public sealed class SetTiles : Component
{
    private readonly VersionedList<DataComposition> sets = [];
    private CardIndex index = null!;
    private SetFiltersProvider provider = null!;
    private ulong countedVersion;

    protected override void OnStarted()
    {
        index = Finder.FindOrThrow<CardIndex>();
        provider = Finder.FindOrThrow<SetFiltersProvider>();
    }

    protected override void OnFrame()
    {
        // The cards themselves come first.
        if (provider.Initialized && index.IsReady && index.Version + Collection.Find().Version + provider.Version is var version && version != countedVersion)
        {
            countedVersion = version;
            count();
        }
    }

    private void count()
    {
        sets.Clear();

        foreach (var set in provider.All.Values.Where(static set => !set.HiddenFromDeckBuilder))
        {
            var parts = Array.ConvertAll([.. set.SetNumbers], SetCards.CountOwned);
            sets.Add(new DataComposition(new CardSourceData(set), new SetProgress(parts.Sum(static part => part.Owned), parts.Sum(static part => part.All))));
        }

        // From now on it is known what there is.
        this.GetComponentOrThrow<ScrollGrid>().Model = sets;
    }
}
