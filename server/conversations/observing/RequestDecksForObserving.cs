using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.observing;

/// <summary>Staff want to know what both players play with. Whoever doesn't watch as staff hears nothing.</summary>
internal sealed class RequestDecksForObserving : Request
{
    public Guid GameID { get; init; }

    protected override void Answer(Session session, Account account) => session.Server.Matches.Spectators.TellDecks(session);
}
