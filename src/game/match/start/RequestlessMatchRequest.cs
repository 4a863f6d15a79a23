using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>Follows a match that the server begins by itself, and that has been announced.</summary>
public sealed class RequestlessMatchRequest(GameID game) : MatchRequest
{
    public GameID GameID => game;

    protected override GameID? announced => game;

    protected override IRequest? GetRequest() => null;

    /// <summary>A server that has failed meanwhile says nothing more, and nobody can go back from there.</summary>
    protected override void waitFor(double seconds)
    {
        if (seconds > longestSilence && RequestState is { IsRequesting: true })
        {
            MatchmakingProvider.Find().TerminateRequest(MatchmakingErrorCodes.MATCH_WITHOUT_STATE);
        }
    }
}
