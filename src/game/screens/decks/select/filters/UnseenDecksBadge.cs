using System.Globalization;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.engine.drawing;

namespace vantrel.decks.select.filters;

/// <summary>Says on a tab how many new decks wait there that the one in sight doesn't show, so that nobody misses what they have just won.</summary>
public sealed class UnseenDecksBadge : VersionedSubscriber<DeckSelectorModel>
{
    [Authored]
    private DeckSelectFlavorToggle tab = null!;

    [Authored]
    private SceneObject badge = null!;

    [Authored]
    private Text text = null!;

    private LocalDeckListViewState seen = null!;

    protected override ulong version => base.version + seen.Version + Versions.Of(filter);

    private DeckFlavorFilterData? filter => Model!.TryGetOne<DeckFlavorFilterData>();

    protected override void start() => seen = Finder.FindOrThrow<LocalDeckListViewState>();

    protected override void dirtyUpdate()
    {
        var shown = filter?.CurrentFlavor ?? tab.DeckFlavor;
        var count = Model!.Decks.Count(deck =>
            !seen.HasDeckEverBeenSeen(deck.DeckID)
                && DeckFlavors.Of(deck) is var flavors
                && flavors.Contains(tab.DeckFlavor)
                && !flavors.Contains(shown));
        badge.SetActive(count > 0);
        text.Value = count.ToString(CultureInfo.CurrentCulture);
    }
}
