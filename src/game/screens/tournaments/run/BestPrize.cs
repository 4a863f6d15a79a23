using vantrel.tournaments.data;
using vantrel.tournaments.prizes;
using vantrel.tournaments.records;
using vrk.core.collection;
using vrk.engine.drawing;

namespace vantrel.tournaments.run;

/// <summary>Shows the best that can be won in a tournament, and what it takes; or what the player has won there, until they have it.</summary>
public sealed class BestPrize : Subscriber<TournamentPrizeTableData>
{
    [Authored]
    private Art art = null!;

    [Authored]
    private Text words = null!;

    private IReadOnlyList<AsyncTournamentPrize> runPrizes => Model!.RoundPrizeTables.Values.FirstOrDefault().Prizes ?? [];

    protected override void modelChanged()
    {
        var (rewards, way) = findWon() is { } won ? (won, "") : findBest();
        var picture = TournamentPrizeRewardDisplay.Merge(rewards).FirstOrDefault(static one => !one.Picture.IsIcon)?.Picture;
        art.SetActive(picture is not null);
        art.Of = picture?.Picture ?? "";
        words.Value = way;
    }

    /// <summary>Null if nothing waits for the player.</summary>
    private IEnumerable<RewardDefinition>? findWon()
    {
        if (Model!.TryGetOne<TournamentAvailablePrizesData>() is not { AnyAvailable: true, TournamentID: var id })
        {
            return null;
        }

        var provider = TournamentsV2Provider.Find();
        return VantrelTournamentUtil.IsLegacyTournament(id)
            ? runPrizes.FirstOrDefault(prize => prize.Covers(VantrelTournamentUtil.FindCurrentEntry(id)?.Wins ?? 0))?.Rewards ?? []
            : provider.GetUnclaimedRoundRewards(id).SelectMany(static claim => claim.Prizes)
                .Concat(provider.GetUnclaimedLeaderboardRewards(id).SelectMany(static claim => claim.Prizes));
    }

    private (IEnumerable<RewardDefinition> Rewards, string Way) findBest()
    {
        // A final whose wins bring nothing by themselves is played for places.
        if (Model!.TryGetOne<TournamentMultiRoundData>()?.TotalRounds > Model.RoundPrizeTables.Count
            && Model.LeaderboardPrizeTable?.MinBy(static prize => prize.Start) is { } first)
        {
            return (first.Rewards, L.LT("tournaments.live.rank", first.Start));
        }

        return runPrizes.MaxBy(static prize => prize.Start) is { } best ? (best.Rewards, L.LT("tournaments.forWins", best.Start)) : ([], "");
    }
}
