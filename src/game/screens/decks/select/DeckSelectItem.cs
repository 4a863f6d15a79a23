using vantrel.navigation;
using vrk.core.decks;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.decks.select;

/// <summary>
/// Has the list around it choose its deck when the player presses the control beside it. Whoever uses keys before a game is shown each deck
/// that they come to, and confirms the one that they want; then they can go on at once.
/// </summary>
public sealed class DeckSelectItem : Subscriber<DeckComponent>, ISelectHandler
{
    private DeckSelectView deckSelectView = null!;

    private static bool usesKeysBeforeGame =>
        EventSystem.Current.UsesKeys() && VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.GameDeckSelect or VtrScenes.MatchQueue;

    public void SelectExistingDeck()
    {
        deckSelectView.HandleDeckButton(Model!);

        if (usesKeysBeforeGame)
        {
            StartTask(EventSystem.Current.GoOnFromChoice());
        }
    }

    public void HighlightDeck() => deckSelectView.HighlightDeck(Model!);

    void ISelectHandler.HandleSelect(UiEvent cause)
    {
        if (usesKeysBeforeGame && Model is not null)
        {
            HighlightDeck();
        }
    }

    protected override void start() => deckSelectView = Object.GetComponentInParents<DeckSelectView>()!;
}
