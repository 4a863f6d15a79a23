using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>Follows a match that the server begins by itself, and that has been announced.</summary>
public sealed class RequestlessMatchRequest(GameID game) : MatchRequest
{
    public GameID GameID => game;

    protected override IRequest? GetRequest() => null;
}
