/*
 * Hands a player the prizes of a run, either for its wins or for its rank. Both requests go
 * through the same Prizes.Take; isForRank tells it which prizes are meant, and a function passed
 * along builds the matching answer from the rewards. Each answer is an Offer that also shows the
 * player as they stand in the tournament.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>The player takes what their wins have brought.</summary>
[KeysAsWritten]
internal sealed class ClaimTournamentV2RoundReward : TournamentRequest
{
    public required Guid RoundID { get; init; }

    /// <summary>There is nothing to choose.</summary>
    public required Guid[] Selection { get; init; }

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        var tournaments = session.Server.Tournaments;
        // The answer is a function because the rewards aren't known until Take calls it. The
        // player is described from the run that this request was given.
        tournaments.Prizes.Take(
            session, run, isForRank: false, rewards => new TournamentV2RoundRewards(held.ID, held.RoundID, tournaments.PlayerOf(account, run), rewards));
    }
}

/// <summary>The player takes what their rank has brought.</summary>
[KeysAsWritten]
internal sealed class ClaimTournamentV2LeaderboardReward : TournamentRequest
{
    /// <inheritdoc cref="ClaimTournamentV2RoundReward.Selection"/>
    public required Guid[] Selection { get; init; }

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        var tournaments = session.Server.Tournaments;
        // The same path with the other flag; unlike the answer for wins, this one names no round.
        tournaments.Prizes.Take(
            session, run, isForRank: true, rewards => new TournamentV2LeaderboardRewards(held.ID, tournaments.PlayerOf(account, run), rewards));
    }
}

[KeysAsWritten]
internal sealed record TournamentV2RoundRewards(
    Guid TournamentID, Guid RoundID, TournamentV2Player Player, [property: JsonIgnore] IReadOnlyList<Reward> Rewards) : Offer
{
    /// <summary>
    /// JsonIgnore keeps the Rewards parameter out of the JSON, and this property writes the same
    /// list under the name ClaimedRewards.
    /// </summary>
    public IReadOnlyList<Reward> ClaimedRewards => Rewards;
}

[KeysAsWritten]
internal sealed record TournamentV2LeaderboardRewards(
    Guid TournamentID, TournamentV2Player Player, [property: JsonIgnore] IReadOnlyList<Reward> Rewards) : Offer
{
    /// <summary>
    /// As with the rewards for wins, this is the name under which the list is written.
    /// </summary>
    public IReadOnlyList<Reward> ClaimedRewards => Rewards;
}
