using vantrel.match.start;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.observing.staff;

/// <summary>Asks to watch whatever somebody plays, with both hands open.</summary>
public sealed class RequestAdminObserverGame(string playerName) : MatchRequest
{
    protected override IRequest GetRequest() => new AdminObserveGameForScreenName(playerName);
}
