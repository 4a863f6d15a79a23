using vrk.core.ui.lists;
using vrk.engine.drawing;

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

    /// <summary>Stands in place of the list where nobody is on the board.</summary>
    [Authored]
    private Text nobody = null!;

    /// <summary>Leads to where players find friends.</summary>
    [Authored]
    private SceneObject add = null!;

    private LeaderboardScene scene = null!;

    protected override void start() => scene = Finder.FindOrThrow<LeaderboardScene>();

    protected override void dirtyUpdate()
    {
        loading.SetActive(scene.IsLoading && scene.GetCurrentLeaderboard() is null);
        nobody.Key = Model!.FriendMode ? "social.nobody" : "leaderboard.nobody";
        add.SetActive(Model.FriendMode);

        if (scene.GetCurrentLeaderboard() is { } board)
        {
            // Players see themselves below the list in any case.
            rows.Set(Model.FriendMode && board.Count == 1 ? [] : board);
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
