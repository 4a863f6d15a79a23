using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.collection.sources;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ui.lists;

namespace vantrel.collection;

/// <summary>Lists the sets in the grid beside it, with how many of their cards the player has.</summary>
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
        this.GetComponentOrThrow<ScrollGrid>().Model = sets;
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

    /// <summary>Each card counts once, however many versions it has. Power belongs to all sets alike.</summary>
    private void count()
    {
        var families = Finder.FindOrThrow<ArchetypeFamilyUtil>();
        var owned = Collection.Find().CardCounts;
        var cards = new Dictionary<int, Dictionary<ArchetypeID, bool>>();

        foreach (var card in index.Cards)
        {
            if (card.GetAttribute(VantrelAttributes.CardType).Value != CardTypes.Power && families.GetBaseArchetypeID(card) is { } family)
            {
                var number = card.GetAttribute(VantrelAttributes.SetNumber).Value ?? 1;
                var known = cards.TryGetValue(number, out var found) ? found : cards[number] = [];
                known[family] = known.GetValueOrDefault(family) || owned.ContainsKey(card.ArchetypeID);
            }
        }

        sets.Clear();

        foreach (var set in provider.All.Values.Where(static set => !set.HiddenFromDeckBuilder))
        {
            var its = set.SetNumbers.SelectMany(number => cards.GetValueOrDefault(number, [])).ToList();
            sets.Add(new DataComposition(new CardSourceData(set), new SetProgress(its.Count(static card => card.Value), its.Count)));
        }
    }
}
