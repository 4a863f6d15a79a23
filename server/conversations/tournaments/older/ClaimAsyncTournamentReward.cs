using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments.older;

/// <summary>The player takes what a run has brought. Asked for again it is the same, and nothing more.</summary>
[KeysAsWritten]
internal sealed class ClaimAsyncTournamentReward : OlderTournamentRequest
{
    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run) =>
        session.Server.Tournaments.Prizes.Take(session, run, isForRank: false, rewards => new AsyncTournamentRewards(run.ID, run.Wins, run.Losses, rewards));
}

/// <summary>The player takes what their rank has brought.</summary>
[KeysAsWritten]
internal sealed class ClaimAsyncTournamentLeaderboardReward : Request
{
    public required Guid TournamentID { get; init; }

    public override object Refuse(string reason) => new ClaimAsyncTournamentRewardError(reason);

    protected override void Answer(Session session, Account account)
    {
        var (tournaments, runs) = (session.Server.Tournaments, TournamentRuns.Of(account));

        if (runs.Find(run => run.Tournament == TournamentID && run.RankPrizes.Length > 0) is not { } run || tournaments.Find(run) is not { } held)
        {
            throw new RefusedException("tournament.error.invalid_entry");
        }

        var rank = tournaments.Ranking.PlaceOf(account, held) ?? 0;
        tournaments.Prizes.Take(session, run, isForRank: true, rewards => new AsyncTournamentLeaderboardRewards(TournamentID, rank - 1, rewards));
    }
}

/// <summary>The player gives up a run. What it has won comes where they see it once, whatever else they do.</summary>
[KeysAsWritten]
internal sealed class ResignTournamentRun : OlderTournamentRequest
{
    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        var tournaments = session.Server.Tournaments;
        account.Database.Together(() =>
        {
            // A match of it may have ended since.
            if (TournamentRuns.Find(account, run.ID) is { IsActive: true } current)
            {
                tournaments.End(account, current, held);
            }

            var over = TournamentRuns.Find(account, run.ID)!;
            tournaments.Prizes.Announce(account, over);
        });
    }
}
