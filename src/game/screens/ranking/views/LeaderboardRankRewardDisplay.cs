using vantrel.leagues;
using vantrel.leagues.messages;

namespace vantrel.ranking.views;

/// <summary>Shows what one league brings at the season's end, and whether that is the player's on the chosen ladder.</summary>
public sealed class LeaderboardRankRewardDisplay : VersionedSubscriber<LeaderboardSceneData>
{
    [Authored]
    private League leagueToDisplay = League.Bronze;

    [Authored]
    private SubscriptionProvider rootProvider = null!;

    /// <summary>Seen if it is the player's. Whoever hasn't played in the season yet gets nothing, whatever their league.</summary>
    [Authored]
    private SceneObject yours = null!;

    /// <summary>What views show of a league and its prizes.</summary>
    public static DataComposition DataOf(League league, RankRewardConfiguration prizes, VantrelLeagues ladder) => new(
        new SeasonRewardTooltipRewardsData(prizes),
        new LeagueStatusData(new LeagueTier(league, 0, 0, $"{league}"), new LeagueInfo(), ladder),
        new LeagueModeData(ladder));

    protected override void dirtyUpdate()
    {
        var (leagues, ladder) = (LeagueProvider.Find(), Model!.Tab);
        yours.SetActive(leagues.GetCurrentTier(ladder).League == leagueToDisplay
            && leagues.LeagueDates?.TryGetOne<LeagueDurationData>()?.HasPlayer(ladder) == true);

        // The server may know fewer leagues.
        if (leagues.LeagueDates?.TryGetOne<LeagueRankRewardConfigurationData>()?.RewardConfig.GetValueOrDefault($"{leagueToDisplay}") is { } rewards)
        {
            rootProvider.Data = DataOf(leagueToDisplay, rewards, ladder);
            rootProvider.Object.SetActive(true);
        }
    }
}
