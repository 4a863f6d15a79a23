using vantrel.match.start;
using vrk.core.account;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.observing.staff;

/// <summary>Asks two players for a match, to watch it.</summary>
public sealed class RequestAdminInviteGame(string player1Name, string player2Name) : MatchRequest
{
    protected override IRequest GetRequest() =>
        new RequestSpectatedMatchByScreenName(player1Name, player2Name, AccountProvider.Find().Account.AccountID);
}
