/*
 * Settles for which game a deck is chosen when the screen starts, then gives the screen its data.
 * OnStarted reads the game from the context, works out flavour and format, and puts them into one
 * DataComposition on the SubscriptionProvider beside it. Until then the properties are null, even
 * those whose types don't say so.
 */
using vantrel.cards;
using vantrel.context;
using vantrel.data;
using vantrel.decks.formats;
using vantrel.decks.select.filters;
using vantrel.tips;
using vrk.core.data;

namespace vantrel.decks.select;

/// <summary>Makes the data of the screen on which players choose a deck before a game.</summary>
public sealed class GameDeckSelector : Component, IDeckSelector
{
    /// <summary>Null before the screen begins.</summary>
    public DeckSelectorModel? Model { get; private set; }

    public DeckFormatData DeckFormatData { get; private set; } = null!;

    public DeckFlavorFilterData DeckFlavorFilterData { get; private set; } = null!;

    protected override void OnStarted()
    {
        var game = ContextObjectUtil.GetContextObjectByComponent<DeckFormatData>(BaseSelectDeck.ContextName);

        if (game is null)
        {
            Log.Warning("Reached game deck select without a game mode context.");
            game = new DeckFormatData(deckFlavor: null, GameModes.Ranked, deckFormatID: null, allowFormatChange: true);
        }

        // An empty flavour counts as none, and the one from the preferences takes its place.
        var flavor = string.IsNullOrEmpty(game.DeckFlavor) ? PregameDeckFormatUtil.GetDeckFormatNameFromPrefs() : game.DeckFlavor;
        // This is a new object, so setting the format below leaves the one in the context as it
        // was.
        DeckFormatData = new DeckFormatData(flavor, game.GameMode, game.DeckFormatID, game.AllowFormatChange);

        // A format of the game's own replaces the DeckFormatID that was just passed on.
        if (game.OwnFormatID is { } only)
        {
            DeckFormatData.DeckFormatID = only;
        }

        DeckFlavorFilterData = new DeckFlavorFilterData(flavor);
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(
            Model = new DeckSelectorModel(DeckSelectAction.Select),
            new GameModeData(game.GameMode),
            DeckFormatData,
            new SelectedData(),
            new PlayerAcknowledgementState { Acknowledged = true },
            new DeckTextFilterData(),
            DeckFlavorFilterData);

        // FinishSelection marks this same tip as understood once the choice is made.
        if (game.GameMode is GameModes.Casual or GameModes.Ranked or GameModes.Expedition)
        {
            TipProvider.RaiseIfAny(TipProvider.Player_Enters_Expedition_Deck_Select);
        }
    }
}
