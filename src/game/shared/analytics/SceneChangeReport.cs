using vantrel.navigation;
using vrk.core.account;

namespace vantrel.analytics;

/// <summary>Follows a change of screen, from the moment the player leaves the old one, and reports it once they have arrived.</summary>
public sealed class SceneChangeReport
{
    private readonly VtrScenes from;
    private readonly PerformanceMetrics? metrics = Finder.TryFind<PerformanceMetrics>();
    private readonly AnalyticsSceneChangeStart? start;
    private readonly int suspensions = countSuspensions();

    public SceneChangeReport(VtrScenes from, VtrScenes to)
    {
        this.from = from;

        if (metrics.Exists())
        {
            metrics.UpdateScenePreUnloadMemory();
        }

        if (Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized)
        {
            start = new AnalyticsSceneChangeStart(
                VtrScenesUtil.GetSceneNameForVtrScene(from), VtrScenesUtil.GetSceneNameForVtrScene(to), accounts.Account.AccountID);
            AnalyticsManager.LogAnalyticsMessage(start);
        }
    }

    /// <summary>All is given back that can be, and the next screen is about to be loaded.</summary>
    public void BeginLoading()
    {
        if (metrics.Exists())
        {
            metrics.UpdateScenePostUnloadMemory();
            metrics.UpdateNextScenePreLoadMemory();
        }
    }

    public void Arrive()
    {
        if (metrics.Exists())
        {
            metrics.UpdateScenePostLoadMemory();
            AnalyticsManager.LogSceneChangeMessage(VtrScenesUtil.GetCurrentVtrScene().ToString(), from.ToString(), start, countSuspensions() != suspensions);
        }
    }

    private static int countSuspensions() => Finder.TryFind(out AnalyticsManager? manager) ? manager.SuspendCount : 0;
}
