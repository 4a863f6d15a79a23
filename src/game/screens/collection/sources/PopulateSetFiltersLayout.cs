/*
 * Rebuilds the filter items on each dirty update: the copies of the last run, kept in a list for
 * this, are destroyed, and the template is copied for each set that passes the checks. start()
 * must have run before, as it finds the providers that these checks read.
 */
using vantrel.content;
using vantrel.decks.formats;

namespace vantrel.collection.sources;

/// <summary>Offers the sets of which decks of the screen's format are built.</summary>
public sealed class PopulateSetFiltersLayout : VersionedSubscriber<DeckFormatData>
{
    [Authored]
    private SetupSetFilterItem setFilterItem = null!;

    private readonly List<SceneObject> setFilterItemInstances = [];
    private DeckValidationProvider deckValidationProvider = null!;
    private ServerDataVersionProvider serverDataVersionProvider = null!;

    protected override void start()
    {
        deckValidationProvider = Finder.FindOrThrow<DeckValidationProvider>();
        serverDataVersionProvider = Finder.FindOrThrow<ServerDataVersionProvider>();
        setFilterItem.Object.SetActive(false);
    }

    protected override void dirtyUpdate()
    {
        setFilterItemInstances.ForEach(static item => item.Destroy());
        setFilterItemInstances.Clear();
        var rule = deckValidationProvider.GetAllowedCards(Model!.DeckFormatID);
        var isToldFormats = serverDataVersionProvider.HasServerDataVersion("1_49");

        foreach (var set in Finder.FindOrThrow<SetFiltersProvider>().All.Values)
        {
            // A missing rule excludes nothing, since null != false. With data version 1_49 the set
            // must also list the format, so a null format or a null DeckBuilderFormats lets
            // nothing through.
            if (!set.HiddenFromDeckBuilder && rule?.ValidSetFilters.Contains(set.ID) != false
                && (!isToldFormats || (Model.DeckFormatID is { } format && set.DeckBuilderFormats?.Contains(format) == true)))
            {
                var item = setFilterItem.Object.Copy(Transform);
                // Comes before SetActive(true), as the item must be initialized before it is first
                // shown.
                item.GetComponent<SetupSetFilterItem>()!.Initialize(set);
                item.SetActive(true);
                setFilterItemInstances.Add(item);
            }
        }
    }
}
