using vantrel.cards;
using vantrel.decks.select;
using vrk.core.decks;

namespace vantrel.runs.gauntlet;

/// <summary>The next match of the gauntlet.</summary>
/// <param name="requireDeckSelection">Whether the player chooses a deck and begins a gauntlet with it.</param>
/// <param name="deckFormatID">The format of the decks that they are shown first.</param>
public sealed class PlayGauntletGame(bool requireDeckSelection, DeckFormatID deckFormatID)
    : PlayRunGame(requireDeckSelection ? isBack => new SelectDeck(GameModes.Gauntlet, deckFormatID, isBack) : null)
{
    protected override GameModes GameMode => GameModes.Gauntlet;

    /// <summary>Whoever comes back from the queue has begun already.</summary>
    protected override IFailable getMatchRequest(SelectDeck? selection) =>
        selection is not null && GameModeProvider.Find().GetStateForMode(GameModes.Gauntlet)?.State == EventState.EventStatus.Initial
            ? new BeginSurvival(selection).ThenMaybe(new RequestSurvivalGame())
            : new RequestSurvivalGame();
}
