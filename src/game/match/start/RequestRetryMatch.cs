using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>Asks for the same match once more.</summary>
/// <param name="requestMatch">As the server has given it with the match.</param>
public sealed class RequestRetryMatch(IRequest requestMatch) : MatchRequest
{
    protected override IRequest GetRequest() => requestMatch;
}
