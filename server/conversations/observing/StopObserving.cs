using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.observing;

/// <summary>The player has seen enough of somebody else's match.</summary>
internal sealed class StopObserving : Request
{
    public Guid GameID { get; init; }

    protected override void Answer(Session session, Account account) => session.Server.Matches.Spectators.Stop(session);
}
