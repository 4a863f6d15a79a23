/*
 * Tells the collector how much memory was in use before and after a cleanup, and on which screen,
 * device and build; the values are read when the report is made, so a later change of screen
 * doesn't alter them.
 */
using vantrel.navigation;

namespace vantrel.analytics;

/// <summary>The machine ran short of memory, and the game has given back what it could.</summary>
public sealed class MemoryWarningAnalyticsEvent(ulong bytesBefore, ulong bytesAfter) : SessionAnalyticsData
{
    /// <summary>
    /// Bytes become megabytes of a million bytes, so 1,500,000,000 is reported as 1500.
    /// </summary>
    [JsonName("memoryBefore")]
    public float MemoryBefore { get; } = DeviceReport.ToMegabytes(bytesBefore);

    [JsonName("memoryAfter")]
    public float MemoryAfter { get; } = DeviceReport.ToMegabytes(bytesAfter);

    [JsonName("scene")]
    public string Scene { get; } = VtrScenesUtil.GetCurrentVtrScene().ToString();

    [JsonName("deviceGeneration")]
    public string DeviceGeneration { get; } = DeviceReport.Generation;

    [JsonName("isDevelopmentBuild")]
    public bool IsDevelopmentBuild { get; } = Engine.Current.Host.Machine.Facts.IsDevelopmentBuild;

    [JsonName("qualitySetting")]
    public int QualitySetting { get; } = Engine.Current.Drawing.QualityLevel;

    public override string UrlEndPoint => "memoryWarning";
}
