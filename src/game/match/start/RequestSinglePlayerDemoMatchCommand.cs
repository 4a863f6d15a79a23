using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>Asks for a match against the computer, for which the player needs no deck.</summary>
public sealed class RequestSinglePlayerDemoMatchCommand : MatchRequest
{
    protected override IZarnRequest GetRequest() => new VantrelRequestSinglePlayerDemoMatch();
}
