using vantrel.match.state;
using vrk.core.match;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.start;

/// <summary>Follows a match that the server begins by itself, and that has been announced.</summary>
public sealed class RequestlessMatchRequest(GameID game) : MatchRequest
{
    public GameID GameID => game;

    /// <summary>Whether the server has begun to tell of it before anybody here could listen.</summary>
    private bool isMissed => Finder.TryFind(out MatchQueues? queues) && queues.Missed == game;

    protected override GameID? announced => game;

    protected override IRequest? GetRequest() => isMissed ? new ReconnectToGame(game) : null;

    protected override bool replaces(MatchmakingState other) => other.Game == game && isMissed;

    /// <summary>A server that has failed meanwhile says nothing more, and nobody can go back from there.</summary>
    protected override void waitFor(double seconds)
    {
        if (seconds > longestSilence && RequestState is { IsRequesting: true })
        {
            MatchmakingProvider.Find().TerminateRequest(MatchmakingErrorCodes.MATCH_WITHOUT_STATE);
        }
    }
}
