using vantrel.leagues;

namespace vantrel.ranking.views;

/// <summary>Shows what one league brings at the season's end, and whether that is the player's on the chosen ladder.</summary>
public sealed class LeaderboardRankRewardDisplay : VersionedSubscriber<LeaderboardSceneData>
{
    [Authored]
    private League leagueToDisplay = League.Bronze;

    [Authored]
    private SubscriptionProvider rootProvider = null!;

    /// <summary>Seen if it is the player's.</summary>
    [Authored]
    private SceneObject yours = null!;

    protected override void dirtyUpdate()
    {
        var (leagues, ladder) = (LeagueProvider.Find(), Model!.Tab);
        yours.SetActive(leagues.GetCurrentTier(ladder).League == leagueToDisplay);

        // The server may know fewer leagues.
        if (leagues.LeagueDates?.TryGetOne<LeagueRankRewardConfigurationData>()?.RewardConfig.GetValueOrDefault($"{leagueToDisplay}") is { } rewards)
        {
            rootProvider.Data = new DataComposition(
                new SeasonRewardTooltipRewardsData(rewards),
                new LeagueStatusData(new LeagueTier(leagueToDisplay, 0, 0, $"{leagueToDisplay}"), new LeagueInfo(), ladder),
                new LeagueModeData(ladder));
            rootProvider.Object.SetActive(true);
        }
    }
}
