using vantrel.tournaments.data;
using vantrel.tournaments.prizes;
using vantrel.tournaments.records;
using vrk.core.collection;

namespace vantrel.runs;

/// <summary>Fills a row with what a run brings beside chests. It isn't there while there is nothing.</summary>
public static class RunPrizes
{
    /// <param name="had">What the player has of it already, which isn't shown once more.</param>
    /// <returns>Whether there is anything to see.</returns>
    public static bool Show(SubscriptionProvider row, IEnumerable<RewardDefinition> rewards, IEnumerable<RewardDefinition>? had = null)
    {
        var prizes = new TournamentPrizeData(new AsyncTournamentPrize { Rewards = [.. rewards] }, PrizeType.Run) { Had = [.. had ?? []] };
        row.Data = new DataComposition(prizes);
        row.Object.SetActive(TournamentPrizeRewardDisplay.Merge(prizes.Prize.Rewards, prizes.Had).Count > 0);
        return row.Object.ActiveSelf;
    }
}

/// <summary>Shows what the player gets beside chests if their run ends now.</summary>
public sealed class CreateEventNonChestRewardRenderer : VersionedSubscriber<RoundListData>
{
    [Authored]
    private SubscriptionProvider row = null!;

    /// <summary>Stands above it and the chests, once there is anything.</summary>
    [Authored]
    private SceneObject heading = null!;

    protected override void dirtyUpdate() =>
        heading.SetActive(RunPrizes.Show(row, Model!.GetCurrentNonChestRewards()) || Model.GetCurrentChestRewards().Count > 0);
}
