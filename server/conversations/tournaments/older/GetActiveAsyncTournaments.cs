using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.tournaments.older;

/// <summary>Asks for the tournaments of the older kind, and for the player's runs in them.</summary>
internal sealed class GetActiveAsyncTournaments : Request
{
    protected override void Answer(Session session, Account account) =>
        session.Server.Tournaments.Tell(session, session.Server.Tournaments.OlderOnesOf(account));
}
