/*
 * Requests a match by one player's name; failures keep the base class's wording, which uses the
 * server's message only for the code given here.
 */
using vantrel.decks.select;
using vrk.core.matchmaking;

namespace vantrel.match.observing.staff;

/// <summary>Leads staff to whatever somebody plays.</summary>
public sealed class PlayAdminObserverGame(string playerName) : SpectatedGame
{
    protected override int reasoned => MatchmakingErrorCodes.OBSERVE_FAILURE;

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestAdminObserverGame(playerName);
}
