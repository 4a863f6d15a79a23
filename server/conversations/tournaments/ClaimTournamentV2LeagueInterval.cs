using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>The player takes the packs of a league's stretch of time. Their cards are drawn now, and are theirs at once.</summary>
[KeysAsWritten]
internal sealed class ClaimTournamentV2LeagueInterval : TournamentRequest
{
    public required Guid RoundID { get; init; }

    public required Guid IntervalID { get; init; }

    /// <summary>There is nothing to choose.</summary>
    public Guid? Selection { get; init; }

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        var server = session.Server;

        // Whoever asks twice has their packs.
        if (!run.Intervals.Contains(IntervalID))
        {
            var interval = held.Of.League?.Owed(held, run, server.Time.GetUtcNow()).FirstOrDefault(one => one.ID == IntervalID)
                ?? throw new RefusedException("tournament.error.not_available");
            run = TournamentRuns.Change(account, run, one => SealedDecks.Give(one, interval, server));
        }

        session.Send(new TournamentV2LeagueIntervalClaimResult(
            held.ID, held.RoundID, IntervalID, server.Tournaments.PlayerOf(account, run), UnacknowledgedPack.Of(run)));
    }
}

/// <summary>Packs of a league that wait for the player.</summary>
[KeysAsWritten]
internal sealed record LeagueIntervalClaim(Guid TournamentID, Guid PlayerID, Guid RoundID, Guid IntervalID, Guid[] Prizes)
{
    public static LeagueIntervalClaim Of(TournamentRun run, HeldTournament held, Interval interval) =>
        new(held.ID, run.ID, held.RoundID, interval.ID, interval.Products);
}

[KeysAsWritten]
internal sealed record TournamentV2LeagueIntervalClaimResult(
    Guid TournamentID, Guid RoundID, Guid IntervalID, TournamentV2Player Player, UnacknowledgedPack[] Packs);

/// <summary>A new stretch of time has begun.</summary>
[KeysAsWritten]
internal sealed record TournamentV2LeagueIntervalClaim(LeagueIntervalClaim Claim);

[KeysAsWritten]
internal sealed record TournamentV2RoundStartedWithLeagueClaim(
    Guid TournamentID, TournamentV2RoundData Round, TournamentV2Player Player, LeagueIntervalClaim[] Claims);
