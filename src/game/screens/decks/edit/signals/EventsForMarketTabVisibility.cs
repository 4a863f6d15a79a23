/*
 * Works out from the scene and the model whether the market tab can be shown, and tells both
 * events, with opposite values, when that changes. Besides the model's version it follows those of
 * the switchboard and the deck's format, so a change in either leads to a new look.
 */
using vantrel.deckEditor;
using vantrel.decks.edit.lists;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.switchboard;

namespace vantrel.decks.edit.signals;

/// <summary>Tells whether players can turn to the deck's market. Where they can't, the list goes back to the deck.</summary>
public sealed class EventsForMarketTabVisibility : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private SceneEvent<bool> onMarketTabVisible = new();

    [Authored]
    private SceneEvent<bool> onMarketCardNotPresent = new();

    private DeckEditScene deckEditScene = null!;
    /// <summary>
    /// Null if none was found in start; the version is summed all the same.
    /// </summary>
    private FeatureSwitchboard? featureSwitchboard;
    private DeckFormatData? deckFormatData;
    private bool? cachedVisibility;

    protected override ulong version => base.version + Versions.Of(featureSwitchboard) + Versions.Of(deckFormatData);

    protected override void start()
    {
        deckEditScene = Finder.FindOrThrow<DeckEditScene>();
        featureSwitchboard = Finder.TryFind<FeatureSwitchboard>();
    }

    protected override void modelChanged() => deckFormatData = Model!.GetOne<DeckFormatData>();

    protected override void dirtyUpdate()
    {
        // The whole deck has it beside the other cards.
        var isVisible = deckEditScene.Model.IsMarketAvailable() && !Model!.Expanded;

        if (cachedVisibility == isVisible)
        {
            return;
        }

        // Stored before anything is invoked: setting ArchetypeSource below marks the model dirty,
        // and the update that follows then ends at the check above.
        cachedVisibility = isVisible;
        onMarketTabVisible.Invoke(isVisible);
        onMarketCardNotPresent.Invoke(!isVisible);

        if (!isVisible && Model!.ArchetypeSource == ArchetypeSourceData.Sources.Market)
        {
            Model.ArchetypeSource = ArchetypeSourceData.Sources.Deck;
        }
    }
}
