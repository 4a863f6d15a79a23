using System.Collections;
using vantrel.analytics;
using vantrel.leagues;
using vantrel.notices;

namespace vantrel.ranking;

/// <summary>Asks for the boards and shows them on the screen that is open. If they can't be had the player reads so.</summary>
/// <param name="tab">The ladder; null for the one with which visits begin.</param>
public sealed class GoToLeaderboards(VantrelLeagues? tab = null) : Command
{
    protected override IEnumerator execute()
    {
        var data = new LoadLeaderboardData();
        yield return data;

        // The player may have gone on.
        if (!Finder.TryFind(out LeaderboardScene? scene))
        {
            yield break;
        }

        scene.SetLeaderboardData(data.Status.Failed ? null : data);

        if (data.Status.Failed)
        {
            Toaster.Refuse("leaderboard.late");
            yield break;
        }

        if (tab is { } chosen)
        {
            scene.SetTab(chosen);
            AnalyticsManager.LogSceneChangeMessage($"SelectLeaderboard_{chosen}");
        }
    }
}
