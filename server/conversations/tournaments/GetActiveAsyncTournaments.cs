using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.tournaments;

/// <summary>Asks for the tournaments of an older kind. There are none.</summary>
internal sealed class GetActiveAsyncTournaments : Request
{
    protected override void Answer(Session session, Account account) => session.Send(new ActiveAsyncTournaments([], []));
}

internal sealed record ActiveAsyncTournaments(object[] TournamentDefinitions, object[] TournamentProgress);
