using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.navigation;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>Leads into a match of a live round.</summary>
/// <param name="tournamentID">The tournament.</param>
/// <param name="playerID">The player's run there.</param>
/// <param name="gameID">The match.</param>
/// <param name="forcedStart">Whether it begins by itself already.</param>
/// <param name="deckFormat">That of the deck that is chosen for it; null if the run has its own.</param>
/// <param name="allowDeckSelect">Whether a deck can be chosen at all.</param>
public sealed class PlaySynchronousTournamentGame(
    TournamentID tournamentID, TournamentEntryID playerID, GameID gameID, bool forcedStart, DeckFormatID? deckFormat, bool allowDeckSelect)
    : PlayScheduledGame(gameID, forcedStart, allowDeckSelect && deckFormat is not null
        ? isBack => new SelectDeck(GameModes.Event, deckFormat, isBack) { BeginsWith = new DeckInTime(gameID, deckFormat).Find }
        : null)
{
    protected override VtrScenes CancelScene => VtrScenes.TournamentSelect;

    protected override MatchRequest getReadyRequest(SelectDeck? selection) =>
        new SignalReadyForSynchronousTournamentGame(tournamentID, playerID, GameID, selection?.SelectedID, totemID: null);

}
