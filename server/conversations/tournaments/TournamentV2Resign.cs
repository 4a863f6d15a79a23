using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>The player gives up their run. What they have won so far is theirs.</summary>
[KeysAsWritten]
internal sealed class TournamentV2Resign : TournamentRequest
{
    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run) =>
        session.Server.Tournaments.GiveUp(account, run.ID);
}
