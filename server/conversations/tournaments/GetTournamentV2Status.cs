using vantrel.server.accounts;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>Asks for all tournaments, and for what the player has in them.</summary>
internal sealed class GetTournamentV2Status : Request
{
    protected override void Answer(Session session, Account account) => session.Server.Tournaments.Tell(session, session.Server.Tournaments.StatusOf(account));
}

[KeysAsWritten]
internal sealed record TournamentV2Status(
    TournamentV2Definition[] Definitions,
    TournamentV2Player[] Entries,
    RoundRewardClaim[] UnclaimedRoundRewards,
    LeaderboardRewardClaim[] UnclaimedLeaderboardRewards,
    LeagueIntervalClaim[] LeagueIntervalClaims,
    TournamentV2SelectionPending[] PendingSealedSelections);

[KeysAsWritten]
internal sealed record InvalidateTournamentV2Status(Guid[] TournamentIDs);

/// <summary>What the wins of a run have brought. There is nothing to choose.</summary>
[KeysAsWritten]
internal sealed record RoundRewardClaim(Guid TournamentID, Guid RoundID, Guid PlayerID, Reward[] Prizes)
{
    public static RoundRewardClaim Of(TournamentRun run, HeldTournament held) => new(run.Tournament, held.RoundID, run.ID, run.Prizes);
}

/// <summary>What a rank has brought.</summary>
[KeysAsWritten]
internal sealed record LeaderboardRewardClaim(Guid TournamentID, Guid PlayerID, Reward[] Prizes)
{
    public static LeaderboardRewardClaim Of(TournamentRun run) => new(run.Tournament, run.ID, run.RankPrizes);
}

[KeysAsWritten]
internal sealed record TournamentV2PlayerUpdated(Guid TournamentID, Guid RoundID, TournamentV2Player Player);

[KeysAsWritten]
internal sealed record TournamentV2EntryFinished(Guid TournamentID, TournamentV2Player Player, RoundRewardClaim? RewardClaim);

[KeysAsWritten]
internal sealed record TournamentV2LeaderboardRewardClaim(LeaderboardRewardClaim Claim);

/// <summary>The player has to choose: the packs of which they build their deck, or what their hero learns.</summary>
[KeysAsWritten]
internal sealed record TournamentV2SelectionPending(Guid TournamentID, Guid RoundID, Guid PlayerID, string RoundType, Guid[] Selections)
{
    /// <summary>The stretch of a league's time that brings it.</summary>
    public Guid? IntervalID { get; init; }

    /// <summary>All that wait for the player by then.</summary>
    public static IEnumerable<TournamentV2SelectionPending> AllOf(TournamentRun run, HeldTournament held, DateTimeOffset now) =>
    [
        .. run.Choices.Length > 0
            ? [new(run.Tournament, held.RoundID, run.ID, "AsyncSelectedSealedProduct", run.Choices)]
            : Array.Empty<TournamentV2SelectionPending>(),
        .. held.Of.League?.ToChoose(held, run, now).Select(interval => Of(run, held, interval)) ?? [],
    ];

    /// <summary>What a hero can learn in a stretch of time.</summary>
    public static TournamentV2SelectionPending Of(TournamentRun run, HeldTournament held, Interval interval) =>
        new(run.Tournament, held.RoundID, run.ID, "Hero", interval.Upgrades) { IntervalID = interval.ID };
}
