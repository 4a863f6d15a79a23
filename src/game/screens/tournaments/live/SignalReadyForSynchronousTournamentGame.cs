using vantrel.cards;
using vantrel.context;
using vantrel.match.start;
using vantrel.tournaments.messages;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.tournaments.live;

/// <summary>Tells the server that the player is ready for a match of a live round.</summary>
public sealed class SignalReadyForSynchronousTournamentGame(
    TournamentID tournamentID, TournamentEntryID playerID, GameID gameID, DeckID? deckID, ArchetypeID? totemID) : MatchRequest
{
    protected override IRequest GetRequest() => new TournamentV2ReadyForMatch(tournamentID, playerID, gameID, deckID, totemID);

    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = GameModes.Event });
}
