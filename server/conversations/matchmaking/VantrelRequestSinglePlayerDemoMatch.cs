using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player wants to play at once, without a deck.</summary>
internal sealed class VantrelRequestSinglePlayerDemoMatch : Request
{
    protected override void Answer(Session session, Account account) => session.Server.Matches.BeginDemo(session);
}
