using vantrel.cards;
using vantrel.context;
using vantrel.navigation;
using vantrel.preferences;
using vrk.core.application;
using vrk.core.diagnostics;

namespace vantrel.analytics;

/// <summary>
/// The one door to the analytics collector. Whatever happens behind it, the game goes on. It outlives restarts of the game; where
/// there is none, reports are dropped.
/// </summary>
public class AnalyticsManager : Component, IBlockingApplicationQuitHandler
{
    private MemoryWatchdog? watchdog;

    /// <summary>How often a phone or tablet has set the game aside for something else.</summary>
    public int SuspendCount { get; set; }

    internal static bool IsWanted => Prefs.Instance.AnalyticsEnabled.Get().Get();

    public static void LogAnalyticsMessage(BaseAnalyticsData message)
    {
        if (Finder.TryFind(out AnalyticsManager? manager))
        {
            manager.send(message);
        }
    }

    /// <summary>Reports that the player has come to a screen, or to a part of one that counts as such, and how the last one has run.</summary>
    /// <param name="toScene">Its name.</param>
    /// <param name="fromScene">The name of the last one; null for the present screen.</param>
    /// <param name="sceneChangeStart">What was reported when the change began, if it took a while.</param>
    /// <param name="wasSuspended">Whether the player has left the game meanwhile.</param>
    public static void LogSceneChangeMessage(
        string toScene, string? fromScene = null, AnalyticsSceneChangeStart? sceneChangeStart = null, bool wasSuspended = false)
    {
        if (Finder.TryFind(out PerformanceMetrics? metrics))
        {
            metrics.SendSceneChangeAnalytics(
                nameOf(fromScene ?? VtrScenesUtil.GetCurrentVtrScene().ToString()), nameOf(toScene), sceneChangeStart, wasSuspended);
        }
    }

    public Command HandleBlockingApplicationQuit() =>
        IsWanted ? new SendAnalyticsData(new AnalyticsApplicationEnd()).WithBlockingInputContext() : new Noop();

    protected override void OnCreated()
    {
        if (Finder.TryFind(out watchdog))
        {
            watchdog.OnPostMemoryWarning += logMemoryWarningMessage;
        }
    }

    /// <summary>Whoever leaves the game on a phone may never come back to it: for the reports it ends then.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused)
        {
            SuspendCount++;
            LogAnalyticsMessage(new AnalyticsApplicationEnd());
        }
    }

    protected override void OnDestroyed()
    {
        if (watchdog.Exists())
        {
            watchdog.OnPostMemoryWarning -= logMemoryWarningMessage;
        }
    }

    protected virtual void send(BaseAnalyticsData message)
    {
        if (IsWanted)
        {
            // Here, since a restart of the game ends all that others run.
            StartTask(new SendAnalyticsData(message));
        }
    }

    /// <summary>Drafts and the forge share a screen.</summary>
    private static string nameOf(string scene) =>
        scene == nameof(VtrScenes.Draft)
            && ContextObjectUtil.GetContextObjectByComponent<GameMode>("DraftContext")?.Mode == GameModes.Forge ? nameof(GameModes.Forge) : scene;

    private void logMemoryWarningMessage(MemoryWatchdog.MemoryCleanupEvent cleanup) =>
        LogAnalyticsMessage(new MemoryWarningAnalyticsEvent(cleanup.MemoryBefore, cleanup.MemoryAfter));
}
