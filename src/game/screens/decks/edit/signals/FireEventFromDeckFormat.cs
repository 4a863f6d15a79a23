using vantrel.decks.formats;

namespace vantrel.decks.edit.signals;

/// <summary>Tells for which of the two usual ways to play the deck is.</summary>
public sealed class FireEventFromDeckFormat : VersionedSubscriber<DeckFormatData>
{
    [Authored]
    private SceneEvent eventForRuvavoFormat = new();

    [Authored]
    private SceneEvent eventForExpeditionFormat = new();

    protected override void dirtyUpdate() =>
        (Model!.DeckFlavor == DeckFormatData.DefaultDeckFlavor ? eventForRuvavoFormat : eventForExpeditionFormat).Invoke();
}
