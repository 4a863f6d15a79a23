/*
 * Turns the sets that a deck format allows into a list for display, and hands it to another
 * provider whenever the format data changes. Each entry carries the set's localized name and its
 * image.
 */
using vantrel.collection;
using vantrel.data;
using vantrel.decks.formats;

namespace vantrel.decks.select.display;

/// <summary>Lists the sets whose cards a format allows.</summary>
public sealed class GameDeckSelectSetWhitelistProvider : VersionedSubscriber<DeckFormatData>
{
    /// <summary>That of the list.</summary>
    [Authored]
    private SubscriptionProvider setListSubscriptionProvider = null!;

    protected override void dirtyUpdate()
    {
        // Where there are no allowed cards for the format, the provider isn't touched and keeps
        // the data it had.
        if (Finder.FindOrThrow<DeckValidationProvider>().GetAllowedCards(Model!.DeckFormatID) is { } allowed)
        {
            setListSubscriptionProvider.Data = new DataComposition(new BasicDataList(
                Finder.FindOrThrow<SetFiltersProvider>().All.Values.Where(set => allowed.ValidSetFilters.Contains(set.ID))
                    .Select(static set => new DataComposition(new BasicName(L.LT(set.Name)), new BasicImage(set.Image)))));
        }
    }
}
