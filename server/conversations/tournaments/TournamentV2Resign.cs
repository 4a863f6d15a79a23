using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>The player gives up their run. What they have won so far is theirs.</summary>
[KeysAsWritten]
internal sealed class TournamentV2Resign : TournamentRequest
{
    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        account.Database.Together(() =>
        {
            // A match of it may have ended since.
            if (TournamentRuns.Find(account, run.ID) is { IsActive: true } current)
            {
                session.Server.Tournaments.End(account, current, held);
                session.Server.LiveRounds.Leave(account, current);
            }
        });
    }
}
