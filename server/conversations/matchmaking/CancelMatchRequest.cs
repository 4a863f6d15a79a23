using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player doesn't want to wait any more. It can be too late.</summary>
internal sealed class CancelMatchRequest : Request
{
    protected override void Answer(Session session, Account account)
    {
        if (session.Server.Matches.Cancel(account))
        {
            session.Send(new MatchQueueLeft());
        }
    }
}

internal sealed record MatchQueueLeft;
