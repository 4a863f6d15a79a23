/*
 * Starts a match at once with a setup that the server picks, for the purpose "Demo". Only a reason
 * not to begin is sent, as a failed queue join.
 */
using vantrel.server.accounts;
using vantrel.server.matches.telling;
using vantrel.server.sessions;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player wants to play at once, without a deck.</summary>
internal sealed class VantrelRequestSinglePlayerDemoMatch : Request
{
    protected override void Answer(Session session, Account account)
    {
        if (session.Server.Matches.Begin(session, session.Server.Matches.AnySetup(), new Purpose("Demo")) is { } reason)
        {
            session.Send(new MatchQueueJoinFailed(reason));
        }
    }
}
