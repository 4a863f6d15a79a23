using vantrel.match.start;
using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.tournaments.live;

/// <summary>Tells the server that the player is ready for a match that belongs to no tournament.</summary>
public sealed class SignalReadyForMatchGameStart(GameID gameID) : MatchRequest
{
    protected override IRequest GetRequest() => new MatchGamePlayerReady(gameID, ready: true);
}
