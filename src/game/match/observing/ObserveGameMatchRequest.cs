using vantrel.match.start;
using vrk.core.account;
using vrk.core.matchmaking;

namespace vantrel.match.observing;

/// <summary>Asks to watch the match that somebody plays.</summary>
public sealed class ObserveGameMatchRequest(AccountID player) : MatchRequest
{
    protected override IRequest GetRequest() => new ObserveGameForAccountID(player);
}
