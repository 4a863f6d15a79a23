using vrk.core.diagnostics;

namespace vantrel.analytics;

/// <summary>Measures how the game runs on each screen, and reports it when the player goes to the next one.</summary>
public sealed class PerformanceMetrics : Component
{
    private static readonly int[] FrameRateDistributionBinEdges =
        [2, 4, 6, 8, 10, 12, 14, 16, 18, 20, 22, 24, 26, 28, 30, 35, 40, 45, 50, 55, 60];

    private readonly AveragedPerformanceMetric periodicFrameRate = new();
    private readonly AveragedPerformanceMetric periodicPing = new();
    private readonly AveragedPerformanceMetric sceneFrameRate = new();
    private readonly AveragedPerformanceMetric scenePing = new();
    private readonly PerformanceDistributionData sceneFrameRateDistribution = new(FrameRateDistributionBinEdges);

    /// <summary>Each period of so many seconds counts as one sample of its screen.</summary>
    [Authored]
    private int sendOnSeconds = 10;

    private SessionProvider session = null!;
    private double lastSent;
    private float scenePreLoadMemory;
    private float scenePreUnloadMemory;
    private float scenePostUnloadMemory;
    private float sceneNextPreLoadMemory;
    private float scenePostLoadMemory;

    public static float MemoryInMegabytes => DeviceReport.ToMegabytes(MemoryTracker.GetCurrentMemoryUsage());

    /// <summary>The player leaves the screen, which is still there.</summary>
    public void UpdateScenePreUnloadMemory()
    {
        // So that a short visit is told of too.
        if (sceneFrameRate.NumSamples == 0)
        {
            sample(isForced: true);
        }

        scenePreUnloadMemory = MemoryInMegabytes;
    }

    /// <summary>What the old screen needed is given back.</summary>
    public void UpdateScenePostUnloadMemory() => scenePostUnloadMemory = MemoryInMegabytes;

    /// <summary>The next screen is about to be loaded.</summary>
    public void UpdateNextScenePreLoadMemory() => sceneNextPreLoadMemory = MemoryInMegabytes;

    public void UpdateScenePostLoadMemory() => scenePostLoadMemory = MemoryInMegabytes;

    /// <summary>Reports on the last screen, and begins anew for the next. Without both names there is nothing to report.</summary>
    /// <param name="leavingScene">The last screen, or the part of it that counts as one.</param>
    /// <param name="enteringScene">The next.</param>
    /// <param name="start">What was reported when the change began, if it took a while.</param>
    /// <param name="wasSuspended">Whether the player has left the game meanwhile.</param>
    public void SendSceneChangeAnalytics(string leavingScene, string enteringScene, AnalyticsSceneChangeStart? start, bool wasSuspended)
    {
        if (leavingScene.Length > 0 && enteringScene.Length > 0)
        {
            AnalyticsManager.LogAnalyticsMessage(new AnalyticsSceneChangePerformance(sceneFrameRate, scenePing, start)
            {
                LeavingScene = leavingScene,
                EnteringScene = enteringScene,
                SuspendedDuringTransition = wasSuspended,
                PreLoadMemory = scenePreLoadMemory,
                PreUnloadMemory = scenePreUnloadMemory,
                PostUnloadMemory = scenePostUnloadMemory,
                PostLoadMemory = scenePostLoadMemory,
                FrameRateDistribution = [.. sceneFrameRateDistribution.DistributionBins.Select(static bin => bin with { })],
            });
        }

        scenePreLoadMemory = sceneNextPreLoadMemory;
        resetPeriod();
        sceneFrameRate.Reset();
        scenePing.Reset();
        sceneFrameRateDistribution.Reset();
    }

    protected override void OnCreated()
    {
        session = SessionProvider.Find();
        scenePreLoadMemory = MemoryInMegabytes;
        resetPeriod();
    }

    protected override void OnFrame() => sample(isForced: false);

    private void sample(bool isForced)
    {
        var elapsed = Time.UnscaledDelta;

        if (elapsed <= 0)
        {
            return;
        }

        var frameRate = 1 / elapsed;
        periodicFrameRate.Sample((int)frameRate);
        sceneFrameRateDistribution.Sample(frameRate);
        periodicPing.Sample(session.Initialized ? session.Session.LatencyAverage : -1);

        if (isForced || Time.Unscaled - lastSent >= sendOnSeconds)
        {
            sceneFrameRate.Sample(periodicFrameRate);
            scenePing.Sample(periodicPing);
            resetPeriod();
        }
    }

    private void resetPeriod()
    {
        periodicFrameRate.Reset();
        periodicPing.Reset();
        lastSent = Time.Unscaled;
    }
}
