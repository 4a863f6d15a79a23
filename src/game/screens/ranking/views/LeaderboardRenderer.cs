using vrk.core.ui.lists;

namespace vantrel.ranking.views;

/// <summary>Lists who is on the board that the player has chosen, and gives other views how the player stands there and when the season ends.</summary>
public sealed class LeaderboardRenderer : VersionedSubscriber<LeaderboardSceneData>
{
    private readonly VersionedList<DataComposition> rows = new();

    [Authored]
    private ScrollGrid grid = null!;

    /// <summary>What shows how the player stands.</summary>
    [Authored]
    private SubscriptionProvider[] userRank = [];

    /// <summary>What shows the season.</summary>
    [Authored]
    private SubscriptionProvider seasonDates = null!;

    /// <summary>Seen while nobody knows who is on the board.</summary>
    [Authored]
    private SceneObject loading = null!;

    private LeaderboardScene scene = null!;

    protected override void start() => scene = Finder.FindOrThrow<LeaderboardScene>();

    protected override void dirtyUpdate()
    {
        loading.SetActive(scene.IsLoading && scene.GetCurrentLeaderboard() is null);

        if (scene.GetCurrentLeaderboard() is { } board)
        {
            rows.Set(board);
            grid.Model = rows;
            grid.ScrollToTop();
        }

        foreach (var provider in userRank)
        {
            provider.Data = scene.GetUserRankComposition();
        }

        if (scene.GetCurrentLeagueDates() is { } season)
        {
            seasonDates.Data = season;
        }
    }
}
