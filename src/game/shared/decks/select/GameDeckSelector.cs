/*
 * Builds the screen's data once, on start. It looks for a DeckFormatData in the context object
 * that BaseSelectDeck names, and hands a new one with the same four values, next to fresh
 * selection and filter data, to the SubscriptionProvider beside it. The two properties give out
 * the very instances in that data, and are null until OnStarted has run.
 */
using vantrel.cards;
using vantrel.context;
using vantrel.data;
using vantrel.decks.formats;
using vantrel.decks.select.filters;
using vrk.core.data;
using vrk.core.data.composition;
using vrk.core.util;

namespace vantrel.decks.select;

/// <summary>Makes the data of the screen on which players choose a deck before a game.</summary>
public sealed class GameDeckSelector : Component, IDeckSelector
{
    public DeckFormatData DeckFormatData { get; private set; } = null!;

    public DeckFlavorFilterData DeckFlavorFilterData { get; private set; } = null!;

    protected override void OnStarted()
    {
        var game = ContextObjectUtil.GetContextObjectByComponent<DeckFormatData>(BaseSelectDeck.ContextName);

        if (game is null)
        {
            // Without a context the screen still gets a format: ranked, with the flavour from the
            // preferences and free to change.
            Log.Warning("Reached game deck select without a game mode context.");
            game = new DeckFormatData(PregameDeckFormatUtil.GetDeckFormatNameFromPrefs(), GameModes.Ranked, deckFormatID: null, allowFormatChange: true);
        }

        // A separate object, so setting another flavour on it leaves the context's own format as
        // it was.
        DeckFormatData = new DeckFormatData(game.DeckFlavor, game.GameMode, game.DeckFormatID, game.AllowFormatChange);
        DeckFlavorFilterData = new DeckFlavorFilterData();
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(
            new DeckSelectorModel(DeckSelectAction.Select),
            new GameModeData(game.GameMode),
            DeckFormatData,
            new SelectedData(),
            new DeckTextFilterData(),
            DeckFlavorFilterData);
    }
}
