using vantrel.server.accounts;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>Asks for all tournaments, and for what the player has in them.</summary>
internal sealed class GetTournamentV2Status : Request
{
    protected override void Answer(Session session, Account account) => session.Send(session.Server.Tournaments.StatusOf(account));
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
    public static RoundRewardClaim Of(Run run, HeldTournament held) => new(run.Tournament, held.RoundID, run.ID, run.Prizes);
}

/// <summary>What a rank has brought.</summary>
[KeysAsWritten]
internal sealed record LeaderboardRewardClaim(Guid TournamentID, Guid PlayerID, Reward[] Prizes)
{
    public static LeaderboardRewardClaim Of(Run run) => new(run.Tournament, run.ID, run.RankPrizes);
}

[KeysAsWritten]
internal sealed record TournamentV2PlayerUpdated(Guid TournamentID, Guid RoundID, TournamentV2Player Player);

[KeysAsWritten]
internal sealed record TournamentV2EntryFinished(Guid TournamentID, TournamentV2Player Player, RoundRewardClaim? RewardClaim);

[KeysAsWritten]
internal sealed record TournamentV2LeaderboardRewardClaim(LeaderboardRewardClaim Claim);

/// <summary>The player has to choose the packs of which he builds his deck.</summary>
[KeysAsWritten]
internal sealed record TournamentV2SelectionPending(Guid TournamentID, Guid RoundID, Guid PlayerID, string RoundType, Guid[] Selections)
{
    public static TournamentV2SelectionPending Of(Run run, HeldTournament held) => new(run.Tournament, held.RoundID, run.ID, "AsyncSelectedSealedProduct", run.Choices);
}
