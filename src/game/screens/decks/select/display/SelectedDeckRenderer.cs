/*
 * Passes the composition of the selector's chosen deck to the scene, or raises a separate event
 * when there is none.
 */
namespace vantrel.decks.select.display;

/// <summary>Shows the chosen deck beside the others.</summary>
public sealed class SelectedDeckRenderer : VersionedSubscriber<DeckSelectorModel>
{
    [Authored]
    public SceneEvent<DataComposition> OnSelectedDeckChanged { get; } = new();

    [Authored]
    public SceneEvent OnNoDeckSelected { get; } = new();

    protected override void dirtyUpdate()
    {
        // A missing deck and a deck without a composition both end in OnNoDeckSelected.
        if (Model!.SelectedDeck?.Composition is { } deck)
        {
            OnSelectedDeckChanged.Invoke(deck);
        }
        else
        {
            OnNoDeckSelected.Invoke();
        }
    }
}
