using vrk.core.device;
using vrk.core.video;

namespace vantrel.analytics;

/// <summary>The player has come to another screen. Tells how the last one has run, and what the change took.</summary>
/// <param name="frameRate">Of the last screen, in frames per second.</param>
/// <param name="latency">Of the game server meanwhile, in milliseconds.</param>
/// <param name="start">What was reported when the change began, if it took a while.</param>
public sealed class AnalyticsSceneChangePerformance(
    AveragedPerformanceMetric frameRate, AveragedPerformanceMetric latency, AnalyticsSceneChangeStart? start) : SessionAnalyticsData
{
    [JsonName("deviceGeneration")]
    public string DeviceGeneration { get; } = DeviceReport.Generation;

    [JsonName("qualitySetting")]
    public int QualitySetting { get; } = Engine.Current.Drawing.QualityLevel;

    [JsonName("platform")]
    public string Platform { get; } = PlatformUtil.CurrentPlatformAsString;

    [JsonName("lowFrameRate")]
    public int LowFrameRate { get; } = frameRate.Min;

    [JsonName("highFrameRate")]
    public int HighFrameRate { get; } = frameRate.Max;

    [JsonName("averageFrameRate")]
    public int AverageFrameRate { get; } = (int)MathF.Round(frameRate.Average);

    [JsonName("screen.Width")]
    public int ScreenWidth { get; } = ScreenResolution.Current.Width;

    [JsonName("screen.Height")]
    public int ScreenHeight { get; } = ScreenResolution.Current.Height;

    /// <summary>Told of phones and tablets only, like the next one.</summary>
    [JsonName("screen.Dpi")]
    public float ScreenDpi => -1;

    [JsonName("screen.DiagonalInches")]
    public float ScreenDiagonalInches => -1;

    [JsonName("lowLatency")]
    public int LowLatency { get; } = latency.Min;

    [JsonName("highLatency")]
    public int HighLatency { get; } = latency.Max;

    [JsonName("averageLatency")]
    public int AverageLatency { get; } = (int)MathF.Round(latency.Average);

    [JsonName("leavingScene")]
    public required string LeavingScene { get; init; }

    [JsonName("enteringScene")]
    public required string EnteringScene { get; init; }

    /// <summary>Never on desktops, which suspend no program.</summary>
    [JsonName("suspendedDuringTransition")]
    public required bool SuspendedDuringTransition { get; init; }

    [JsonName("preLoadMemory")]
    public required float PreLoadMemory { get; init; }

    [JsonName("preUnloadMemory")]
    public required float PreUnloadMemory { get; init; }

    [JsonName("postUnloadMemory")]
    public required float PostUnloadMemory { get; init; }

    [JsonName("postLoadMemory")]
    public required float PostLoadMemory { get; init; }

    /// <summary>That of the report about the beginning; all zeros without one.</summary>
    [JsonName("sceneChangeId")]
    public Guid SceneChangeID { get; } = start?.SceneTransitionInstanceID ?? Guid.Empty;

    /// <summary>In milliseconds.</summary>
    [JsonName("sceneChangeTime")]
    public long SceneChangeTime => start is null ? 0 : Timestamp - start.Timestamp;

    /// <summary>How many frames were how fast.</summary>
    [JsonName("frameRateDistribution")]
    public required IReadOnlyList<DistributionBin> FrameRateDistribution { get; init; }

    public override string UrlEndPoint => "sceneChangePerformance";
}
