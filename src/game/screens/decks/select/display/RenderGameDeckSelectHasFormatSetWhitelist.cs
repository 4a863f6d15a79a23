/*
 * Reports through two opposite events whether the format's allowed sets differ from the full
 * collection of set filters, and does so again when the format data changes.
 */
using vantrel.collection;
using vantrel.decks.formats;

namespace vantrel.decks.select.display;

/// <summary>Tells whether a format allows only the cards of some sets.</summary>
public sealed class RenderGameDeckSelectHasFormatSetWhitelist : VersionedSubscriber<DeckFormatData>
{
    [Authored("onHasSetWhitelist")]
    private SceneEvent<bool> onHasSetWhitelist { get; } = new();

    [Authored("onHasNoSetWhitelist")]
    private SceneEvent<bool> onHasNoSetWhitelist { get; } = new();

    protected override void dirtyUpdate()
    {
        // A whitelist that names all known sets limits nothing and counts as none, as does a
        // missing one. SetEquals disregards order.
        var isLimited = Finder.FindOrThrow<DeckValidationProvider>().GetAllowedCards(Model!.DeckFormatID) is { } allowed
            && !allowed.ValidSetFilters.SetEquals(Finder.FindOrThrow<SetFiltersProvider>().All.Keys);
        onHasSetWhitelist.Invoke(isLimited);
        onHasNoSetWhitelist.Invoke(!isLimited);
    }
}
