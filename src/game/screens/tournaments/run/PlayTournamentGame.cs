using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.navigation;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.run;

/// <summary>The next match of a run.</summary>
/// <param name="entryID">The run.</param>
/// <param name="deckFormatID">In which the player chooses a deck.</param>
/// <param name="deckID">Null if they do that before each match.</param>
public sealed class PlayTournamentGame(TournamentEntryID entryID, DeckFormatID? deckFormatID, DeckID? deckID)
    : PlayGameCommand(deckID is null ? isBack => new SelectDeck(GameModes.Event, deckFormatID, isBack) : null)
{
    protected override GameModes GameMode => GameModes.Event;

    protected override VtrScenes CancelScene => VtrScenes.Tournaments;

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestTournamentGame(entryID, selection?.SelectedID ?? deckID);
}
